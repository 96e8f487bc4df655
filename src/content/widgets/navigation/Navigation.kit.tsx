/*
 * Shows the menu tree with a small invented menu, for a look at nested folders, a long title and
 * the highlighted page. The nodes are handed over as static ones and all folders come with their
 * children, so loadNodes is never called.
 */
import type { NavigationNode } from "./navigationNodes";
import { NavigationWidget } from "./NavigationWidget";

export const title = "Content: menu tree";

/**
 * The title doubles as the id, so it has to be unique, and currentNodeId names a node by it.
 */
function node(title: string, iconChar: string, childNodes: NavigationNode[] = []): NavigationNode {
  const nodeType = childNodes.length > 0 ? "folder" : "installation";
  const linkAttrs = { tabIndex: 0, "data-menu-item-id": title, href: "#" };
  return { id: title, title, iconChar, childNodes, nodeType, hasChildren: childNodes.length > 0, linkAttrs };
}

const nodes = [
  node("Our company", "H", [
    node("This is Zavik", "i"),
    node("Who speaks for you", "g", [node("Works council", "g")]),
  ]),
  node("Arbeitssicherheit und Gesundheitsvorsorge in allen Märkten und im Logistikzentrum", "!"),
  node("Colleagues", "ü"),
];

export default function Navigation() {
  return (
    <div className="rich-text" style={{ maxWidth: 480 }}>
      <NavigationWidget
        loadNodes={async () => []}
        staticNodes={nodes}
        currentNodeId="Colleagues"
        highlightCurrentPage
        showIcons
        expandableFolders
      />
    </div>
  );
}
