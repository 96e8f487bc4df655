/** The chat's own server: messages between two people, for the small front end in `demo/neighbours/chat.js`. */
import type { Id } from "../../../src/core/api/records";
import type { StoredMessage } from "../../state";
import { matchesPerson } from "../people/findPeople";
import { userRecord } from "../people/userRecord";
import type { Platform } from "../platform/Platform";
import type { Reader } from "../platform/Reader";
import { found, missing } from "../platform/Refusal";
import { type Api, bodyOf } from "../transport/Call";

/**
 * Conversations are not stored as such: each request derives them from one flat list of messages,
 * by picking those that went between two people in either direction. Sending appends to that list,
 * and opening a conversation sets the read flags from which the unread numbers are counted.
 */
export function addChat(api: Api, platform: Platform): void {
  const messages = () => platform.state.messages;
  const between = (me: Id, other: Id) =>
    messages().filter(({ from, to }) => (from === me && to === other) || (from === other && to === me));
  const conversation = (reader: Reader, id: Id) => {
    const { me } = reader;
    const all = between(me.id, id);
    const unread = all.filter(({ to, read }) => to === me.id && !read).length;
    // The last element is the newest message because new ones are appended. It is undefined for
    // two people who have not written to each other.
    return { id, user: userRecord(reader, found(platform.user(id))), last: all.at(-1), unread };
  };

  // Running conversations, newest first; with a query the people to begin one with.
  api.get("/chat/conversations", (c) => {
    const { reader } = c.var;
    const { me } = reader;
    const query = c.req.query("query") ?? "";
    const people = platform.state.users.filter(
      (user) =>
        user !== me && user.status === "activated" && !user.config.chatOptOut && matchesPerson(user, query),
    );
    // Without a query, people with no messages drop out. With one, every match stays, so that a
    // first message can be sent.
    const conversations = people
      .map(({ id }) => conversation(reader, id))
      .filter(({ last }) => query || last);
    // People without messages compare as an empty string and so come after all running
    // conversations. The sort must precede the cut to 30.
    conversations.sort((a, b) => (b.last?.created ?? "").localeCompare(a.last?.created ?? ""));
    return c.json({ data: conversations.slice(0, 30) });
  });

  api.get("/chat/conversations/:id", (c) => {
    const { reader } = c.var;
    const id = c.req.param("id");
    const all = between(reader.me.id, id);
    // Flags are set on the stored messages before the conversation is built, so its unread count
    // is already 0. Messages that the reader sent keep their flag, which belongs to the other
    // person.
    for (const message of all) if (message.to === reader.me.id) message.read = true;
    return c.json({ ...conversation(reader, id), messages: all });
  });

  api.post("/chat/conversations/:id", async (c) => {
    const { me } = c.var.reader;
    const { id: to } = found(platform.user(c.req.param("id")));
    const { text = "" } = await bodyOf<StoredMessage>(c);
    // Text that is absent or consists of spaces only is refused before anything is stored.
    if (!text.trim()) throw missing("text");
    const message = { id: platform.newId(), from: me.id, to, text: text.trim(), created: platform.now() };
    messages().push(message);
    return c.json(message);
  });
}
