/**
 * Asks the user one question at a time and holds back the calls that cannot go on without the answer. Once it is
 * recorded, they are repeated in the order in which they failed.
 */
import type { ApiCallInfo } from "../../core/api/serverCall";
import { blockAndResumeIfPossible, isRepeated } from "./interruptedCall";

export class ConfirmationQueue {
  /** Until the user's answer is recorded. */
  #question?: Promise<unknown>;
  /** Lets all calls go on that have failed since it was asked for. */
  #answer?: Promise<unknown>;
  /** Settles with the last call that waits. */
  #last?: Promise<unknown>;

  /** Answers the outcome of the repeated call. `ask` settles when the user's answer is recorded, or refused. */
  add(call: ApiCallInfo, ask: () => Promise<unknown>): Promise<unknown> {
    // A repeated call that fails again brings a new question. Behind the others it would wait for itself.
    if (!this.#question && (!this.#last || isRepeated(call))) {
      const question = ask();
      this.#question = this.#answer = this.#last = question;
      whenSettled(question, () => (this.#question = undefined));
    }
    // Whether the calls before have succeeded says nothing about this one.
    const answer = this.#answer;
    const turn = Promise.allSettled([this.#last]).then(() => answer);
    const outcome = blockAndResumeIfPossible(turn, call);
    this.#last = outcome;
    whenSettled(outcome, () => {
      if (this.#last === outcome) this.#last = undefined;
    });
    return outcome;
  }
}

function whenSettled(promise: Promise<unknown>, callback: () => void): void {
  promise.then(callback, callback);
}
