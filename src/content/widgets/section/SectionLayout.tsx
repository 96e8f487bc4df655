/** Places for content side by side, which wrap where the screen gets narrow. Editors write in them. */
import type { ReactNode } from "react";
import "./section.css";

export const columnGrids: Record<string, string[]> = {
  "100": ["100"],
  "50-50": ["50", "50"],
  "66-33": ["66", "33"],
  "33-66": ["33", "66"],
  "33-33-33": ["33", "33", "33"],
  "25-25-25-25": ["25", "25", "25", "25"],
};

/** A grid that is not known has one column. */
export const columnsOf = (grid = ""): string[] =>
  (Object.hasOwn(columnGrids, grid) ? columnGrids[grid] : undefined) ?? ["100"];

export interface SectionLayoutProps {
  columnGridType?: string;
  isEditor?: boolean;
}

export function SectionLayout({ columnGridType, isEditor }: SectionLayoutProps): ReactNode {
  const columns = columnsOf(columnGridType);
  return (
    <div className="ui-commons__section__wrapper" data-grid={columnGridType}>
      {columns.map((width, index) => (
        <div
          key={String(index)}
          className={`ui-commons__section__column column-${width}`}
          contentEditable={isEditor || undefined}
          suppressContentEditableWarning
        />
      ))}
    </div>
  );
}
