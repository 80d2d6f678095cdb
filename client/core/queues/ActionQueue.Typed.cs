/// <summary>Queues calls with the arguments of this moment; what a function returns is dropped.</summary>
public sealed partial class ActionQueue
{
    /// <summary>
    /// The delegate goes into the queue as it is, without a wrapper, which also makes this the way
    /// in for calls with more than 16 arguments, written as a lambda. Such a lambda reads its
    /// captured variables when it runs: with hp at 50, QueueAction(() =&gt; Show(hp)) passes 30 if
    /// hp has become 30 by then.
    /// </summary>
    public void QueueAction(MyAction action) => Add(action);
    /// <summary>
    /// t1 is a copy that belongs to this call, and the lambda keeps it: QueueAction(Show, hp) with
    /// hp at 50 still passes 50 when the caller sets hp to 30 before the queue runs.
    /// </summary>
    public void QueueAction<T1>(MyAction<T1> action, T1 t1) => Add(() => action(t1));
    /// <summary>
    /// Of an argument that is an object, only the reference is kept. If a caller queues a list of
    /// two items and adds a third before the run, the action sees three; a caller that needs the
    /// contents of this moment has to pass a copy.
    /// </summary>
    public void QueueAction<T1, T2>(MyAction<T1, T2> action, T1 t1, T2 t2) => Add(() => action(t1, t2));
    public void QueueAction<T1, T2, T3>(MyAction<T1, T2, T3> action, T1 t1, T2 t2, T3 t3) => Add(() => action(t1, t2, t3));
    /// <summary>
    /// A null action isn't noticed here. The lambda is queued all the same, and the
    /// NullReferenceException comes out of CallFun or CallAllFun, away from the caller that passed
    /// the null.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4>(MyAction<T1, T2, T3, T4> action, T1 t1, T2 t2, T3 t3, T4 t4) =>
        Add(() => action(t1, t2, t3, t4));
    public void QueueAction<T1, T2, T3, T4, T5>(MyAction<T1, T2, T3, T4, T5> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5) =>
        Add(() => action(t1, t2, t3, t4, t5));
    /// <summary>
    /// An exception from the action ends the loop that runs the queue. Under CallAllFun(true) the
    /// failed call is already out and the later ones stay queued; under CallAllFun() the whole
    /// queue stays, and the next run begins with the first call again.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6>(MyAction<T1, T2, T3, T4, T5, T6> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6) =>
        Add(() => action(t1, t2, t3, t4, t5, t6));
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7>(MyAction<T1, T2, T3, T4, T5, T6, T7> action, T1 t1,
        T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7) => Add(() => action(t1, t2, t3, t4, t5, t6, t7));
    /// <summary>
    /// Add holds the lock only while it enqueues, and the action runs outside it, so an action may
    /// queue further calls. CallAllFun() goes through a copy and leaves those for the next run;
    /// CallAllFun(true) reaches them in the same loop, which wouldn't end if an action queued
    /// itself again each time.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8> action,
        T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8) => Add(() => action(t1, t2, t3, t4, t5, t6, t7, t8));
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9> action,
        T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9) => Add(() => action(t1, t2, t3, t4, t5, t6, t7, t8, t9));
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10> action, T1 t1,
        T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10) => Add(() => action(t1, t2, t3, t4, t5, t6, t7, t8, t9, t10));
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11> action,
        T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11) =>
            Add(() => action(t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11));
    /// <summary>
    /// The lambda keeps the action and its twelve arguments reachable for as long as it is queued.
    /// CallAllFun() doesn't take it out, so the same values are passed again at each such run,
    /// until the call is dequeued or OnReset clears the queue.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12>(
        MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5,
        T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12) => Add(() => action(t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12));
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13>(
        MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7,
        T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13) => Add(() => action(t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13));
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14>(
        MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14> action, T1 t1, T2 t2, T3 t3,
        T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14) =>
            Add(() => action(t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14));
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15>(
        MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15> action, T1 t1, T2 t2,
        T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15) =>
            Add(() => action(t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15));
    /// <summary>
    /// However many arguments a call has, its entry is a plain MyAction. That is why calls of
    /// different shapes can share one queue and run in the order in which they were added.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16>(
        MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16> action, T1 t1,
        T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15, T16 t16) =>
            Add(() => action(t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15, t16));

    /// <summary>
    /// A MyFunc&lt;R&gt; can't stand in the queue itself, because it returns a value where MyAction
    /// returns none. The lambda bridges this: it makes the call and lets the result go.
    /// </summary>
    public void QueueAction<R>(MyFunc<R> func) => Add(() => func());
    /// <summary>
    /// Has as many type parameters as the overload for MyAction&lt;T1, T2&gt;, so the parameters
    /// tell them apart: QueueAction&lt;int, string&gt;(f, 1) means this one, QueueAction&lt;int,
    /// string&gt;(a, 1, "x") the other.
    /// </summary>
    public void QueueAction<T1, R>(MyFunc<T1, R> func, T1 t1) => Add(() => func(t1));
    public void QueueAction<T1, T2, R>(MyFunc<T1, T2, R> func, T1 t1, T2 t2) => Add(() => func(t1, t2));
    public void QueueAction<T1, T2, T3, R>(MyFunc<T1, T2, T3, R> func, T1 t1, T2 t2, T3 t3) => Add(() => func(t1, t2, t3));
    /// <summary>
    /// A function that returns a Task is started but not awaited: the next call in the queue
    /// doesn't wait for it, and an exception inside the Task doesn't reach whoever runs the queue.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, R>(MyFunc<T1, T2, T3, T4, R> func, T1 t1, T2 t2, T3 t3, T4 t4) =>
        Add(() => func(t1, t2, t3, t4));
    public void QueueAction<T1, T2, T3, T4, T5, R>(MyFunc<T1, T2, T3, T4, T5, R> func, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5) =>
        Add(() => func(t1, t2, t3, t4, t5));
    public void QueueAction<T1, T2, T3, T4, T5, T6, R>(MyFunc<T1, T2, T3, T4, T5, T6, R> func, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6) =>
        Add(() => func(t1, t2, t3, t4, t5, t6));
    /// <summary>
    /// IActionQueue declares no overload for MyFunc, so these need a variable of type ActionQueue.
    /// Through the interface, a lambda that makes the call serves instead.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, R>(MyFunc<T1, T2, T3, T4, T5, T6, T7, R> func,
        T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7) => Add(() => func(t1, t2, t3, t4, t5, t6, t7));
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, R>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, R> func,
        T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8) => Add(() => func(t1, t2, t3, t4, t5, t6, t7, t8));
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, R>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, R> func,
        T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9) => Add(() => func(t1, t2, t3, t4, t5, t6, t7, t8, t9));
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, R>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, R> func,
        T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10) => Add(() => func(t1, t2, t3, t4, t5, t6, t7, t8, t9, t10));
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, R>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, R> func,
        T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11) =>
            Add(() => func(t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11));
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, R>(
        MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, R> func, T1 t1, T2 t2, T3 t3, T4 t4,
        T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12) => Add(() => func(t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12));
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, R>(
        MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, R> func, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6,
        T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13) => Add(() => func(t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13));
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, R>(
        MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, R> func, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8,
        T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14) => Add(() => func(t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14));
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, R>(
        MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, R> func, T1 t1, T2 t2,
        T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15) =>
            Add(() => func(t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15));
    /// <summary>
    /// R comes last in the type list, after the types of the arguments, so explicit type arguments
    /// here are 17 for 16 values. They can be left out where the compiler infers them from func and
    /// the arguments.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16, R>(
        MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16, R> func, T1 t1,
        T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15, T16 t16) =>
            Add(() => func(t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15, t16));
}
