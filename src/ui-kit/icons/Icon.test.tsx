/*
 * Renders icons to static markup and reads them back as elements, then runs the font injection on
 * a head that holds one old style element. In those later cases the version mark on the window
 * decides whether the element is rewritten. Each of them sets the mark itself, because the setup
 * resets only the head.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { beforeEach, describe, expect, test } from "vitest";
import { Icon } from "./Icon";
import type { IconName } from "./IconName";
import { injectIconFont } from "./injectIconFont";

function rendered(icon: Parameters<typeof renderToStaticMarkup>[0]): Element | null {
  document.body.innerHTML = renderToStaticMarkup(icon);
  return document.body.querySelector(".yq-icon");
}

describe("Icon", () => {
  test("is hidden from screen readers unless it has a label", () => {
    const icon = rendered(<Icon name="trash" />);
    expect(icon?.textContent).toBe("t");
    expect(icon?.classList).toContain("yq-icon-trash");
    expect(icon?.getAttribute("aria-hidden")).toBe("true");
    expect(rendered(<Icon name="trash" label="Delete" />)?.getAttribute("aria-hidden")).toBeNull();
  });

  test("a character comes before the name, and without either there is nothing", () => {
    expect(rendered(<Icon char="x" name="trash" />)?.textContent).toBe("x");
    // Without a glyph the component answers null, so the page has no element to find.
    expect(rendered(<Icon name={"unknown" as IconName} />)).toBeNull();
  });
});

describe("injectIconFont", () => {
  const mark = window as { quillmereIconFontVersion?: number };

  beforeEach(() => {
    document.head.innerHTML = '<style id="icon-font-styles">old</style>';
  });

  test("replaces the rules of an older copy of the kit", () => {
    // 3 is below the kit's 4, so the rules are rewritten inside the element found by its id, and
    // there is still one style element.
    mark.quillmereIconFontVersion = 3;
    injectIconFont(document);
    expect(mark.quillmereIconFontVersion).toBe(4);
    expect(document.querySelectorAll("style")).toHaveLength(1);
    expect(document.getElementById("icon-font-styles")?.textContent).toContain("quillmere-icons.woff2");
  });

  test("leaves the rules of an equal or newer copy alone", () => {
    mark.quillmereIconFontVersion = 5;
    injectIconFont(document);
    expect(document.getElementById("icon-font-styles")?.textContent).toBe("old");
  });
});
