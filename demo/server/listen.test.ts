// @vitest-environment node
import { expect, test } from "vitest";
import { openPorts } from "./listen";

test("a call that comes while the platform starts waits for its answer", async () => {
  // With 0 the system picks free ports, so test runs don't collide.
  const { origins, answerWith, close } = await openPorts(0);
  const early = fetch(origins.a);
  // Gives the call time to arrive while nobody can answer it yet.
  await new Promise((resolve) => setTimeout(resolve, 50));
  const answer = (text: string) => (_request: unknown, response: { end: (text: string) => void }) =>
    response.end(text);
  answerWith({ a: answer("a"), b: answer("b"), c: answer("c") });
  expect(await (await early).text()).toBe("a");
  await close();
});
