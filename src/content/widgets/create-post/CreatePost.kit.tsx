/*
 * Lays out the invitation as a field with a short and a long text and as the round button, with
 * fixed texts and no click handler, so nothing here opens a post.
 */
import { CreatePostWidget } from "./CreatePostWidget";

export const title = "Content: invitation to write";

export default function CreatePosts() {
  return (
    <div style={{ display: "grid", gap: 16, maxWidth: 640 }}>
      <CreatePostWidget type="field" text="Share a post here..." />
      <CreatePostWidget
        type="field"
        text="Worüber haben Sie sich heute gefreut, und wem möchten Sie dafür Danke sagen?"
      />
      {/* Holds what would stand at the edge of the screen. */}
      <div style={{ contain: "layout", height: 88 }}>
        <CreatePostWidget type="fab" text="Share a post here..." />
      </div>
    </div>
  );
}
