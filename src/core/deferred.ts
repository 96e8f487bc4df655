/**
 * Results that arrive later, with callbacks that run at once: a callback for a settled result runs before the
 * call that registers it returns. Older code and `yq.api` answer with them. They can be awaited.
 */
export type DeferredState = "pending" | "resolved" | "rejected";

/** Callbacks may name the further values that came with a result; awaiting answers the first one only. */
export interface DeferredPromise<T = unknown, E = unknown> extends PromiseLike<T> {
  done(callback: (value: T, ...more: never[]) => unknown): this;
  fail(callback: (error: E, ...more: never[]) => unknown): this;
  always(callback: () => unknown): this;
  /**
   * A continuation that answers a promise or a deferred is waited for. A plain value that `onDone` answers
   * resolves the chain; after `onFail` the chain stays failed, with the value, or the failure itself without one.
   */
  then<D = T, F = never>(
    onDone?: ((value: T, ...more: never[]) => D | PromiseLike<D>) | null,
    onFail?: ((error: E, ...more: never[]) => F | PromiseLike<F>) | null,
  ): DeferredPromise<D | F, E>;
  state(): DeferredState;
}

type Callback = (...values: unknown[]) => unknown;
type Continuation = ((...values: never[]) => unknown) | null | undefined;

/** Thrown by continuations. Where nobody listens for failures, they are reported like any uncaught error. */
const thrown = new WeakSet<object>();

export class Deferred<T = unknown, E = unknown> implements DeferredPromise<T, E> {
  static when = when;

  #state: DeferredState = "pending";
  #values: unknown[] = [];
  #callbacks: { on: DeferredState; run: Callback }[] = [];
  #hasFailureListener = false;

  resolve(value?: T, ...more: unknown[]): this {
    return this.#settle("resolved", [value, ...more]);
  }

  reject(error?: E, ...more: unknown[]): this {
    return this.#settle("rejected", [error, ...more]);
  }

  /** The same result for those who may only listen. */
  promise(): DeferredPromise<T, E> {
    return this;
  }

  state(): DeferredState {
    return this.#state;
  }

  done(callback: (value: T, ...more: never[]) => unknown): this {
    return this.#on("resolved", callback as Callback);
  }

  fail(callback: (error: E, ...more: never[]) => unknown): this {
    return this.#on("rejected", callback as Callback);
  }

  always(callback: () => unknown): this {
    return this.#on("resolved", callback).#on("rejected", callback);
  }

  // oxlint-disable-next-line unicorn/no-thenable -- awaiting one is what it is for
  then<D = T, F = never>(
    onDone?: ((value: T, ...more: never[]) => D | PromiseLike<D>) | null,
    onFail?: ((error: E, ...more: never[]) => F | PromiseLike<F>) | null,
  ): DeferredPromise<D | F, E> {
    const next = new Deferred<D | F, E>();
    this.#on("resolved", continueWith(next as Deferred, "resolve", onDone));
    this.#on("rejected", continueWith(next as Deferred, "reject", onFail));
    return next;
  }

  #on(state: DeferredState, run: Callback): this {
    if (state === "rejected") this.#hasFailureListener = true;
    if (this.#state === "pending") this.#callbacks.push({ on: state, run });
    else if (this.#state === state) callSafely(run, this.#values);
    return this;
  }

  #settle(state: DeferredState, values: unknown[]): this {
    if (this.#state !== "pending") return this;
    this.#state = state;
    this.#values = values;
    const callbacks = this.#callbacks;
    this.#callbacks = [];
    for (const { on, run } of callbacks) if (on === state) callSafely(run, values);
    const [failure] = values;
    if (state === "rejected" && thrown.has(failure as object)) {
      setTimeout(() => this.#hasFailureListener || reportError(failure));
    }
    return this;
  }
}

function continueWith(next: Deferred, settle: "resolve" | "reject", continuation: Continuation): Callback {
  const settleNext = (...values: unknown[]) => next[settle](...values);
  if (!continuation) return settleNext;
  return (...values) => {
    let answer: unknown;
    try {
      answer = (continuation as Callback)(...values);
    } catch (error) {
      if (error instanceof Error) thrown.add(error);
      next.reject(error);
      return;
    }
    if (isThenable(answer)) {
      answer.then(
        (...results: unknown[]) => void next.resolve(...results),
        (...errors: unknown[]) => void next.reject(...errors),
      );
    } else if (settle === "resolve") settleNext(answer);
    else {
      // Whoever goes on after a failure has heard of it.
      next.fail(() => undefined);
      settleNext(...(answer === undefined ? values : [answer]));
    }
  };
}

/** One failing callback neither stops the others nor reaches the code that settled the result. */
function callSafely(callback: Callback, values: unknown[]): void {
  try {
    callback(...values);
  } catch (error) {
    reportError(error);
  }
}

export function isThenable(value: unknown): value is PromiseLike<unknown> {
  return typeof (value as PromiseLike<unknown> | null | undefined)?.then === "function";
}

/**
 * Joins results and plain values: resolves with one value for each part, in order, and fails as soon as one
 * part fails.
 */
export function when<First>(first?: First, ...others: unknown[]): DeferredPromise<Awaited<First>> {
  const joined = new Deferred<Awaited<First>>();
  const values: unknown[] = [first, ...others];
  let pending = values.filter(isThenable).length;
  const finish = () => joined.resolve(...(values as [Awaited<First>]));
  values.forEach((part, index) => {
    if (!isThenable(part)) return;
    part.then(
      (value) => {
        values[index] = value;
        pending -= 1;
        if (pending === 0) finish();
      },
      (...errors: unknown[]) => void joined.reject(...errors),
    );
  });
  if (pending === 0) finish();
  return joined;
}
