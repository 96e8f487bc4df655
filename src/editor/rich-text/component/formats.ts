/** Formats that differ from those of the component. */
import type { RawEditorOptions } from "hugerte";

const looks = { attributes: ["style", "class"], expand: false, deep: true };
const lettering = "b,strong,em,i,font,u,strike,s,sub,sup,dfn,code,samp,kbd,var,cite,mark,q,del,ins,small";

export const formats: RawEditorOptions["formats"] = {
  strikethrough: { inline: "span", styles: { textDecoration: "line-through" }, exact: true },
  removeformat: [
    { selector: lettering, remove: "all", split: true, expand: false, block_expand: true, deep: true },
    { selector: "span:not([contenteditable])", remove: "empty", split: true, ...looks },
    // Widgets know the parts that can be edited by their classes.
    { selector: "*:not([contenteditable])", split: false, ...looks },
  ],
};
