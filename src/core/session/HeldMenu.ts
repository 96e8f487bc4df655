/** The menu of one session: its entries in order, and every entry and installation in it by id. */
import type { Id, Installation, MenuNode } from "../api/records";

/** Nested entries name their parent; an entry without one is at the top. */
export type HeldMenuNode = MenuNode & { parent?: { id: Id } };

export class HeldMenu {
  readonly items: HeldMenuNode[];
  readonly #nodes = new Map<Id, HeldMenuNode>();
  readonly #installations = new Map<Id, Installation>();

  constructor(
    nodes: MenuNode[] = [],
    readonly etag?: string,
  ) {
    this.items = nodes.map((node) => this.#hold(node));
  }

  node(id: Id): HeldMenuNode | undefined {
    return this.#nodes.get(id);
  }

  installation(id: Id): Installation | undefined {
    return this.#installations.get(id);
  }

  /** The entry that the home page shows: a folder, or a page of the app. Links lead out of it. */
  get home(): HeldMenuNode | undefined {
    return this.items.find(
      ({ nodeType, installation }) =>
        nodeType === "folder" || (installation && installation.pluginID !== "link"),
    );
  }

  /** The tag also names what lies deeper than the items that came; their counts may change without it. */
  equals({ etag, items }: HeldMenu): boolean {
    return this.etag === etag && JSON.stringify(this.items) === JSON.stringify(items);
  }

  #hold(node: MenuNode, parent?: MenuNode): HeldMenuNode {
    const held: HeldMenuNode = { ...node };
    if (parent) held.parent = { id: parent.id };
    if (node.children?.data) {
      held.children = { ...node.children, data: node.children.data.map((child) => this.#hold(child, node)) };
    }
    this.#nodes.set(held.id, held);
    if (held.installation) this.#installations.set(held.installation.id, held.installation);
    return held;
  }
}
