/** The "New post" button of a channel or a news page, placed in the header. */
import { use } from "react";
import type { Id } from "../../core/api/records";
import { App } from "../../core/config/App";
import { PageContext } from "../../navigation/page-host/PageContext";
import { ChannelCreatePostButton } from "./ChannelCreatePostButton";
import { NewsPageCreatePostButton } from "./NewsPageCreatePostButton";
import { placeHeaderButtons, type PlacedButtons } from "./placeHeaderButtons";

/**
 * Chooses the button component by type and leaves its side of the header to placeHeaderButtons.
 * The component itself decides later whether it draws anything, so a placed button may still turn
 * out empty.
 */
export interface CreatePostActionsOptions {
  id?: Id;
  type: "channel" | "newspage";
}

export function useCreatePostActions({ id, type }: CreatePostActionsOptions): PlacedButtons {
  const page = use(PageContext);
  if (!id || App.isPublic) return {};
  const Button = type === "channel" ? ChannelCreatePostButton : NewsPageCreatePostButton;
  // No kind is given, so "page" applies: on iOS the button goes left unless the page is the main
  // page or an overlay.
  return placeHeaderButtons(page, <Button id={id} />);
}
