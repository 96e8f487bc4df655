/** A hashtag within a text. What it does comes with the first one on a page; until then it is the text it stores. */
import type { BlockDefinition, BlockWindow } from "../base/BlockDefinition";

export const HASHTAG_BLOCK_TAG = "hashtag-block";
/** Holds the hashtag without "#". */
export const HASHTAG_LABEL_ATTRIBUTE = "label";

export interface HashtagBlock extends HTMLElement {
  /** Has been attached as a hashtag. */
  isInitRendered: boolean;
  /** Watches the text while somebody writes it. */
  observer?: MutationObserver;
  unmount(): void;
}

let behaviour: typeof import("./hashtagBehaviour") | undefined;

function HashtagBlockElement(win: BlockWindow = window) {
  return class HashtagBlockElement extends win.HTMLElement implements HashtagBlock {
    static observedAttributes = [HASHTAG_LABEL_ATTRIBUTE, "class"];

    isInitRendered = false;
    observer?: MutationObserver;

    async connectedCallback(): Promise<void> {
      if (!behaviour) behaviour = await import("./hashtagBehaviour");
      if (this.isConnected) behaviour.attach(this);
    }

    attributeChangedCallback(name: string, old: string | null, value: string | null): void {
      behaviour?.changeAttribute(this, name, old, value);
    }

    disconnectedCallback(): void {
      behaviour?.detach(this);
    }

    unmount(): void {
      behaviour?.unmount(this);
    }
  };
}

export const hashtagBlock: BlockDefinition = {
  name: HASHTAG_BLOCK_TAG,
  attributes: [HASHTAG_LABEL_ATTRIBUTE],
  blockLevel: "inline",
  configurationSchema: {},
  factory: HashtagBlockElement,
};
