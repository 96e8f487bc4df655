/** What the editor component keeps of a text; it removes everything else. */

const elements = [
  "@[id|class|title|style|data-*]",
  "a[href|name|target|rel]",
  "#p",
  "ol,ul,li,br,strong,b,i,em,u,small,hr,span,blockquote,tbody,tr,h1,h2,h3,button",
  "img[src|height|width|alt]",
  "table[cellpadding|cellspacing|border]",
  "th[border|colspan]",
  "td[border|colspan|rowspan]",
  "div[href]",
  "figure[height|width|alt|title]",
  "video[width|height|controls|crossorigin]",
  "source[src|type]",
  "track[src|srclang|kind|label|default]",
];

export const allowedMarkup = {
  valid_elements: elements.join(","),
  noneditable_class: "mceNonEditable",
  editable_class: "mceEditable",
};
