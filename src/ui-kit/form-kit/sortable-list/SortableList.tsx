/** Rows that are put in order by dragging their handles, or by keyboard. */
import {
  type Announcements,
  type CollisionDetection,
  DndContext,
  KeyboardSensor,
  type Modifier,
  PointerSensor,
  closestCenter,
  useSensor,
  useSensors,
} from "@dnd-kit/core";
import {
  SortableContext,
  arrayMove,
  sortableKeyboardCoordinates,
  useSortable,
  verticalListSortingStrategy,
} from "@dnd-kit/sortable";
import { CSS } from "@dnd-kit/utilities";
import { type ReactNode, useEffect, useRef } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { Icon } from "../../icons/Icon";
import "./sortable-list.css";

export interface SortableListProps<Item extends { id: string }> {
  items: Item[];
  onMove: (items: Item[]) => void;
  renderItem: (item: Item, index: number) => ReactNode;
  /** In px; a longer list scrolls, and shows a new row at its end. */
  maxHeight: number;
  /** Takes the handles away. */
  disabled?: boolean;
}

export function SortableList<Item extends { id: string }>(props: SortableListProps<Item>): ReactNode {
  const { items, onMove, renderItem, maxHeight, disabled } = props;
  const t = useTranslate();
  const list = useRef<HTMLUListElement>(null);
  const sensors = useSensors(
    useSensor(PointerSensor),
    useSensor(KeyboardSensor, { coordinateGetter: sortableKeyboardCoordinates }),
  );
  useScrollToNewRows(list, items.length);

  const indexOf = (id: unknown) => items.findIndex((item) => item.id === id);
  const place = (entry: { id: unknown } | null) => (entry ? indexOf(entry.id) + 1 : 0);
  const moved = ({ active, over }: { active: { id: unknown }; over: { id: unknown } | null }) =>
    over ? t("sortable-list.moved", place(active), place(over)) : t("sortable-list.put-back", place(active));
  const announcements: Announcements = {
    onDragStart: ({ active }) => t("sortable-list.picked-up", place(active)),
    onDragOver: moved,
    onDragEnd: moved,
    onDragCancel: ({ active }) => t("sortable-list.put-back", place(active)),
  };
  /** The nearest row, as long as the pointer is inside the list. */
  const collisionDetection: CollisionDetection = (args) => {
    const at = args.pointerCoordinates;
    const box = list.current?.getBoundingClientRect();
    const isOutside =
      at && box && (at.x < box.left || at.x > box.right || at.y < box.top || at.y > box.bottom);
    return isOutside ? [] : closestCenter(args);
  };
  /** A dialog around the list scrolls until all of the list is in sight. Going on, it would take the list away from the pointer. */
  const canScroll = (element: Element) => {
    const box = list.current?.getBoundingClientRect();
    return element === list.current || !box || box.top < 0 || box.bottom > window.innerHeight;
  };
  return (
    <DndContext
      sensors={sensors}
      modifiers={[stayInList]}
      autoScroll={{ canScroll }}
      collisionDetection={collisionDetection}
      accessibility={{
        announcements,
        screenReaderInstructions: { draggable: t("sortable-list.instructions") },
      }}
      onDragEnd={({ active, over }) => {
        if (over && over.id !== active.id) onMove(arrayMove(items, indexOf(active.id), indexOf(over.id)));
      }}
    >
      <SortableContext
        id="list-droppable"
        items={items}
        strategy={verticalListSortingStrategy}
        disabled={disabled}
      >
        <ul ref={list} className="sortable-list" style={{ maxHeight }}>
          {items.map((item, index) => (
            <SortableRow
              key={item.id}
              id={item.id}
              label={t("sortable-list.move", index + 1)}
              disabled={disabled}
            >
              {renderItem(item, index)}
            </SortableRow>
          ))}
        </ul>
      </SortableContext>
    </DndContext>
  );
}

/** A row that is dragged past the end would make the list longer, which would scroll on for ever. */
const stayInList: Modifier = ({ transform, activeNodeRect: row, containerNodeRect: list }) => {
  if (!row || !list) return transform;
  const y = Math.min(Math.max(transform.y, list.top - row.top), list.bottom - row.bottom);
  return { ...transform, x: 0, y };
};

interface SortableRowProps {
  id: string;
  label: string;
  disabled?: boolean;
  children: ReactNode;
}

function SortableRow({ id, label, disabled, children }: SortableRowProps): ReactNode {
  const row = useSortable({ id });
  const style = { transform: CSS.Translate.toString(row.transform), transition: row.transition };
  return (
    <li
      ref={row.setNodeRef}
      className={row.isDragging ? "is-dragged" : undefined}
      style={style}
      onKeyDown={(event) => {
        // Puts the row back. A dialog around the list would close.
        if (event.key === "Escape" && row.isDragging) event.preventDefault();
      }}
    >
      {!disabled && (
        <button
          ref={row.setActivatorNodeRef}
          type="button"
          className="sortable-list-handle"
          {...row.attributes}
          {...row.listeners}
          aria-label={label}
          // In English; the list's instructions say what the button is for.
          aria-roledescription={undefined}
        >
          <Icon name="menu" />
        </button>
      )}
      {children}
    </li>
  );
}

function useScrollToNewRows(list: { current: HTMLElement | null }, count: number): void {
  const countBefore = useRef(count);
  useEffect(() => {
    if (count > countBefore.current) list.current?.scrollTo({ top: list.current.scrollHeight });
    countBefore.current = count;
  }, [list, count]);
}
