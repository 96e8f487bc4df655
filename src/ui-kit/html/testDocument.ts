/**
 * For unit tests: makes the simulated document good enough for the sanitiser. Its own node iterator stops when the
 * node it stands on is removed; this one goes on from the node before, as browsers do.
 */
class LiveNodeIterator {
  #passed: Node[] = [];

  constructor(
    readonly root: Node,
    private readonly whatToShow = -1,
  ) {}

  nextNode(): Node | null {
    let node = this.#position();
    do node = node ? this.#following(node) : this.root;
    while (node && !(this.whatToShow & (1 << (node.nodeType - 1))));
    if (node) this.#passed.push(node);
    return node;
  }

  #position(): Node | null {
    while (this.#passed.length > 0 && !this.root.contains(this.#passed.at(-1) ?? null)) this.#passed.pop();
    return this.#passed.at(-1) ?? null;
  }

  #following(node: Node): Node | null {
    if (node.firstChild) return node.firstChild;
    for (let at: Node | null = node; at && at !== this.root; at = at.parentNode) {
      if (at.nextSibling) return at.nextSibling;
    }
    return null;
  }
}

document.createNodeIterator = (root: Node, whatToShow?: number) =>
  new LiveNodeIterator(root, whatToShow) as unknown as NodeIterator;

/** The simulated nodes answer their name only when asked directly, not through the getter of their base class. */
Object.defineProperty(Node.prototype, "nodeName", {
  get(this: Node) {
    return this.nodeName;
  },
});

export {};
