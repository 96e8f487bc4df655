/** The card of a colleague. */
import { contentBlock } from "../base/definitions";

export const USER_PROFILE_BLOCK_TAG = "user-profile-block";

export const userProfileBlock = contentBlock({
  name: USER_PROFILE_BLOCK_TAG,
  attributes: ["user-id"],
  // The drawing and the card behind it are fetched when load is called, not before.
  load: () => import("./userProfileDrawing"),
});
