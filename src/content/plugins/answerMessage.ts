import { PluginMessageDispatcher } from "./PluginMessageDispatcher";
import { ShellMessageReplies } from "./ShellMessageReplies";

/** Words that mean nothing here get no answer. */
export async function answerMessage(data: unknown, reply: (answer: unknown) => void): Promise<void> {
  try {
    const replies = Array.isArray(data) ? PluginMessageDispatcher : ShellMessageReplies;
    reply(await replies.createReply(data as unknown[]));
  } catch {
    // Nor does a page that has gone.
  }
}
