import { waitsForUser } from "./interruptions";
import type { ServerException } from "./ServerException";

const PATIENCE = 30_000;

/** Fails when the server does not answer, so that it can be asked once more. An answer after that no longer counts. */
export function inTime<T>(answer: PromiseLike<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const failure: ServerException = { type: "req-abort-server-down" };
    const giveUp = () => {
      if (waitsForUser()) timer = setTimeout(giveUp, PATIENCE);
      else reject(failure);
    };
    let timer = setTimeout(giveUp, PATIENCE);
    const stop = () => clearTimeout(timer);
    answer.then(resolve, reject);
    answer.then(stop, stop);
  });
}
