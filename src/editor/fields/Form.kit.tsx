/*
 * Mounts an article form in two languages with a toolbar below it, both fed from the constants
 * here.
 */
import { type ReactNode, useEffect, useRef } from "react";
import type { Channel } from "../../core/api/records";
import { Toolbar } from "../toolbar/Toolbar";
import { Form } from "./Form";

export const title = "Editor: content and settings";

const channel = {
  id: "channel",
  contentType: "articles",
  published: "2026-01-01T00:00:00Z",
  visibleInPublicArea: true,
  notificationChannelsAllowed: ["push", "email"],
  notificationChannelsDefault: ["push"],
  commentingAllowed: true,
  commentingEnabledDefault: true,
  sharingAllowed: true,
  sharingEnabledDefault: true,
} as Channel;

const contents = {
  en_US: {
    title: "Opening day in Graz",
    teaser: "The new warehouse opens on Monday.",
    content: "<p>Welcome!</p>",
  },
  de_DE: {
    title: "Eröffnung in Graz",
    teaser: "Das neue Lager öffnet am Montag.",
    content: "<p>Willkommen!</p>",
  },
};

export default function EditorForm(): ReactNode {
  const place = useRef<HTMLDivElement>(null);
  // Form and Toolbar build their DOM outside React, so they wait until the div exists. The empty
  // dependency list keeps them from being rebuilt on a later render.
  useEffect(() => {
    const parent = place.current;
    if (!parent) return;
    const form = new Form({ contentType: "article_post", contents, parent });
    const toolbar = new Toolbar();
    toolbar.update({ channel });
    // The form has appended its element in its constructor, so the toolbar lands underneath.
    parent.append(toolbar.getWidget());
    // React does not know the nodes that were appended by hand; Form.dispose removes its own
    // element.
    return () => {
      form.dispose();
      toolbar.dispose();
    };
  }, []);
  return <div ref={place} />;
}
