/*
 * Shows the search bar twice with the same address and placeholder: first with the icon alone on
 * its button, then with a button text.
 */
import { StoredContent, storedWidget } from "../../rich-text/StoredContent";

export const title = "Content: search elsewhere";

const settings = { url: "https://help.zavik.example", placeholder: "Search the manuals" };

export default function ExternalSearchBars() {
  const plain = storedWidget("widgets.ExternalSearchBar", settings);
  const named = storedWidget("widgets.ExternalSearchBar", { ...settings, "btn-text": "Search" }, "", "Help");
  return <StoredContent html={plain + named} />;
}
