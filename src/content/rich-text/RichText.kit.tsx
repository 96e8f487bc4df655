/*
 * Puts one fixed sample text through `sanitize` and shows it with `RichTextContent` in a column of
 * at most 640 pixels. The text is cleaned once, when the module loads, and the component only
 * hands it on.
 */
import { sanitize } from "../../ui-kit/html/sanitize";
import { RichTextContent } from "./RichTextContent";

export const title = "Rich text";

/**
 * `kind` serves twice, as a class and in capitals as the label: "pdf" gives the class "attachment
 * pdf" and the word "PDF".
 */
const file = (name: string, kind: string, text: string) =>
  `<a class="attachment ${kind}" href="#"><span class="inner"><span class="type">${kind.toUpperCase()}</span>
  <span class="title">${text}</span><small>${name}</small><span class="size">1.8 MB</span></span></a>`;

/**
 * Stands outside the component, so each rendering passes the same value and the text is not set
 * anew.
 */
const content = sanitize(`
  <p>The new warehouse opens on Monday. Here is <strong>everything you need to know</strong>, with a
  <a href="/content/page/1">page of the app</a> and <mark>marked words</mark>.</p>
  <h2>Was sich für Donaudampfschifffahrtsgesellschaften ändert</h2>
  <p>Two gates, one list, and a helmet for everybody.</p>
  <ul><li>First point, long enough to need a second line on a phone and to show how it hangs there</li>
  <li>Second point<ul><li>Part of the second point</li></ul></li></ul>
  <ol><li>Open the gate</li><li>Sign the list</li></ol>
  <blockquote><p>We have never moved so much in so little time.</p></blockquote>
  <h3>Opening hours</h3>
  <table border="1"><tbody><tr><th>Day</th><th>Gate north</th><th>Gate south</th><th>Delivery</th></tr>
  <tr><td>Monday</td><td>6:00 to 22:00</td><td>7:00 to 18:00</td><td>until 16:30</td></tr>
  <tr><td>Tuesday</td><td>6:00 to 22:00</td><td>closed</td><td>until 16:30</td></tr></tbody></table>
  ${file("site-plan.pdf", "pdf", "Site plan with all gates")}
  ${file("loading-times.xlsx", "xlsx", "Ladezeiten aller Standorte im Jahresvergleich")}
`);

export default function RichText() {
  return (
    <div style={{ maxWidth: 640 }}>
      <RichTextContent content={content} />
    </div>
  );
}
