/*
 * Shape of the send callback that NetManager hands on to SimpleClient's DoNetSend.
 */
namespace Karvell.Net;

public delegate void NetSendDelegate(byte[] buffer, int len);
