import type { ServerException } from "./ServerException";

const PATIENCE = 30_000;

let openQuestions = 0;
let answeredAt = 0;

/** For questions that hold back calls. Nobody can say how long somebody reads new terms: the time begins with the answer. */
export async function duringQuestion<T>(answer: Promise<T>): Promise<T> {
  openQuestions += 1;
  try {
    return await answer;
  } finally {
    openQuestions -= 1;
    answeredAt = Date.now();
  }
}

/** Fails when the server does not answer, so that it can be asked once more. An answer after that no longer counts. */
export function inTime<T>(answer: PromiseLike<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const failure: ServerException = { type: "req-abort-server-down" };
    const giveUp = () => {
      const waited = openQuestions > 0 ? 0 : Date.now() - answeredAt;
      if (waited < PATIENCE) timer = setTimeout(giveUp, PATIENCE - waited);
      else reject(failure);
    };
    let timer = setTimeout(giveUp, PATIENCE);
    const stop = () => clearTimeout(timer);
    answer.then(resolve, reject);
    answer.then(stop, stop);
  });
}
