/**
 * The registry of the older module style: a module enters itself under a dotted id, which is also its place
 * in the global object tree (`yq.ui.login`), where code from outside finds it. The first value of an id stays.
 */
import { Deferred, type DeferredPromise } from "./deferred";
import { isChunkFailure, showChunkFailure } from "./failures/chunkFailure";

type Initializer = () => unknown;
type Tree = Record<string, unknown>;

/** A value whose initializer is still at work carries the work as `_dfd`. */
interface Deployed {
  _dfd?: PromiseLike<unknown>;
}

let currentInitializer: Initializer | undefined;

function register(id: string, value: unknown): void {
  const names = id.split(".");
  const last = names.pop() as string;
  let place = globalThis as unknown as Tree;
  for (const name of names) place = (place[name] ||= {}) as Tree;
  if (!(last in place)) place[last] = value;
}

function runInitializer(value: unknown): void {
  const initializer = currentInitializer;
  currentInitializer = undefined;
  const work = initializer?.();
  if (work && value) (value as Deployed)._dfd = work as PromiseLike<unknown>;
}

export const razo = {
  /** Runs the factory, registers what it answers, and runs the initializer that it announced meanwhile. */
  deploy<T>(id: string, factory: () => T): T {
    if (typeof id !== "string") throw new TypeError("The first argument of razo.deploy must be a string.");
    currentInitializer = undefined;
    const value = factory();
    register(id, value);
    runInitializer(value);
    return value;
  },

  /** Announces the initializer of the module that is being deployed. A queued one has no module to run for. */
  initialize(initializer: Initializer, queue = false): void {
    if (!queue) currentInitializer = initializer;
  },

  setModule(id: string, value: unknown, runsInitializer = false): void {
    register(id, value);
    if (runsInitializer) runInitializer(value);
  },

  /** Answers the loaded modules once their own initialisation has settled, never in the current turn. */
  loadJS<Modules extends object[]>(
    ...modules: { [K in keyof Modules]: PromiseLike<Modules[K]> }
  ): DeferredPromise<Modules> {
    const loaded = new Deferred<Modules>();
    Promise.all(modules).then(
      async (namespaces) => {
        const work = namespaces.map((module) => (module as { default?: Deployed }).default?._dfd);
        await Promise.allSettled(work.filter((pending) => pending !== undefined));
        setTimeout(() => loaded.resolve(namespaces as Modules));
      },
      (error: unknown) => {
        if (isChunkFailure(error)) showChunkFailure(error);
        loaded.reject(error);
      },
    );
    return loaded.promise();
  },
};

(globalThis as { razo?: typeof razo }).razo = razo;
