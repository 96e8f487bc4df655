/** A part of the menu as a tree: folders open in place, everything else leads to its page. */
import { type ReactNode, useEffect, useState } from "react";
import type { Id } from "../../../core/api/records";
import { Icon } from "../../../ui-kit/icons/Icon";
import { LoaderSpinner } from "../../../ui-kit/spinner/LoaderSpinner";
import "./navigation-tree.css";
import type { NavigationNode } from "./navigationNodes";

export interface NavigationWidgetProps {
  /** Answers the nodes below an id, each with its own children. */
  loadNodes: (folderId?: Id) => Promise<NavigationNode[]>;
  rootNodeId?: Id;
  /** All there is to show: nothing is loaded. */
  staticNodes?: NavigationNode[];
  /** Shown until the nodes are loaded. */
  knownNodes?: NavigationNode[];
  /** The menu item of the page that is shown. */
  currentNodeId?: Id;
  highlightCurrentPage?: boolean;
  showIcons?: boolean;
  expandableFolders?: boolean;
  /** Nothing leads away. */
  isEditor?: boolean;
}

interface Tree extends NavigationWidgetProps {
  /** Each by the ids on the way to it. */
  openFolders: readonly string[];
  toggle: (path: string, folder: NavigationNode) => void;
}

export function NavigationWidget(props: NavigationWidgetProps): ReactNode {
  const { loadNodes, rootNodeId, staticNodes, knownNodes } = props;
  const [nodes, setNodes] = useState(staticNodes ?? knownNodes);
  const [openFolders, setOpenFolders] = useState<readonly string[]>([]);
  useEffect(() => {
    if (staticNodes) return undefined;
    let isCurrent = true;
    void loadNodes(rootNodeId).then((loaded) => isCurrent && setNodes(loaded));
    return () => {
      isCurrent = false;
    };
  }, [loadNodes, rootNodeId, staticNodes]);

  /**
   * What stands in the folders that can be seen now is there before anybody opens them. A folder for which that has failed
   * is asked for again when it opens.
   */
  const lookAhead = async (folder: NavigationNode) => {
    const seen = [folder, ...folder.childNodes];
    const missing = seen.filter((node) => node.hasChildren && node.childNodes.length === 0);
    if (missing.length === 0) return;
    const loaded = await Promise.all(missing.map(async ({ id }) => [id, await loadNodes(id)] as const));
    setNodes((current) => current && withChildren(current, new Map(loaded)));
  };
  const toggle = (path: string, folder: NavigationNode) => {
    // With a folder all that are open in it close.
    const others = openFolders.filter((open) => !open.startsWith(path));
    setOpenFolders(others.length < openFolders.length ? others : [...openFolders, path]);
    void lookAhead(folder);
  };

  if (!nodes) {
    return (
      <div className="navigation-tree-place">
        <LoaderSpinner />
      </div>
    );
  }
  if (nodes.length === 0) return <div className="navigation-tree-place" />;
  return <NavigationTreeLevel tree={{ ...props, openFolders, toggle }} nodes={nodes} />;
}

const withChildren = (nodes: NavigationNode[], loaded: Map<Id, NavigationNode[]>): NavigationNode[] =>
  nodes.map((node) => ({
    ...node,
    childNodes: loaded.get(node.id) ?? withChildren(node.childNodes, loaded),
  }));

interface NavigationTreeLevelProps {
  tree: Tree;
  nodes: NavigationNode[];
  parentPath?: string;
  level?: number;
}

function NavigationTreeLevel({
  tree,
  nodes,
  parentPath = "",
  level = 1,
}: NavigationTreeLevelProps): ReactNode {
  return (
    <ul className="navigation-tree">
      {nodes.map((node) => {
        const path = `${parentPath}${node.id}/`;
        const isOpen = tree.openFolders.includes(path);
        return (
          <li key={node.id}>
            <NavigationTreeRow {...{ tree, node, path, level, isOpen }} />
            {tree.expandableFolders && node.childNodes.length > 0 && (
              <div className="navigation-tree-children" data-open={isOpen} inert={!isOpen}>
                <NavigationTreeLevel
                  tree={tree}
                  nodes={node.childNodes}
                  parentPath={path}
                  level={level + 1}
                />
              </div>
            )}
          </li>
        );
      })}
    </ul>
  );
}

interface NavigationTreeRowProps {
  tree: Tree;
  node: NavigationNode;
  path: string;
  level: number;
  isOpen: boolean;
}

function NavigationTreeRow({ tree, node, path, level, isOpen }: NavigationTreeRowProps): ReactNode {
  const { title, iconImageUrl, iconChar, hasChildren, linkAttrs } = node;
  if (node.nodeType === "divider") return <div role="separator" className="navigation-tree-divider" />;
  const isCurrent = tree.highlightCurrentPage && node.id === tree.currentNodeId;
  const row = {
    className: "navigation-tree-row",
    style: { paddingLeft: 30 * (level - 1) },
    "aria-current": isCurrent ? ("page" as const) : undefined,
  };
  const content = (
    <>
      {tree.showIcons && (
        <span className="navigation-tree-icon">
          {iconImageUrl ? (
            <img src={iconImageUrl} alt="" className="no-fullscreen-preview" />
          ) : (
            <Icon char={iconChar} />
          )}
        </span>
      )}
      <span className="navigation-tree-title">{title}</span>
      {hasChildren && tree.expandableFolders && <Icon name="down" className="navigation-tree-expander" />}
    </>
  );
  if (node.nodeType === "folder" && tree.expandableFolders) {
    return (
      <button type="button" {...row} aria-expanded={isOpen} onClick={() => tree.toggle(path, node)}>
        {content}
      </button>
    );
  }
  if (tree.isEditor) return <span {...row}>{content}</span>;
  return (
    <a {...linkAttrs} {...row} target="_blank" rel="noopener noreferrer">
      {content}
    </a>
  );
}
