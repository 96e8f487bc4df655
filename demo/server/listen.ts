/** Puts a platform on three ports of this machine. */
import { getRequestListener } from "@hono/node-server";
import { RESPONSE_ALREADY_SENT } from "@hono/node-server/utils/response";
import { type IncomingMessage, type Server, type ServerResponse, createServer } from "node:http";
import type { AddressInfo } from "node:net";
import type { Origins } from "../state";
import type { HandleCall, Line } from "./handleCall";
import type { Port } from "./platform/CallLog";

/**
 * One listener for each port, handed over together, since all three servers wait for the same
 * promise.
 */
type Listeners = Record<Port, NodeListener>;

export interface Ports {
  origins: Origins;
  servers: Record<Port, Server>;
  /** Calls that have come before wait for it. */
  answerWith: (listeners: Listeners) => void;
  close: () => Promise<void>;
}

/** `port` and the two after it, or three free ones for 0. */
export async function openPorts(port: number): Promise<Ports> {
  // Replaced at once: a promise runs its function immediately, so the value returned below is
  // always the real `resolve`.
  let answerWith: Ports["answerWith"] = () => {};
  const ready = new Promise<Listeners>((resolve) => {
    answerWith = resolve;
  });
  // Requests wait on the promise until the listeners are there, and pass through it afterwards as
  // well. A promise settles once, so a second call of `answerWith` has no effect.
  const serve = (name: Port) =>
    createServer((request, response) => void ready.then((listeners) => listeners[name](request, response)));
  const servers = { a: serve("a"), b: serve("b"), c: serve("c") };
  const open = async (server: Server, number: number) => {
    await new Promise<void>((resolve, reject) => {
      // A port that is already taken is reported as an event, not thrown; without this, `open`
      // would never settle.
      server.once("error", reject);
      server.listen(number, resolve);
    });
    // Asks the server for its port, as the number passed in may be 0.
    return `http://localhost:${(server.address() as AddressInfo).port}`;
  };
  const close = async () => {
    await Promise.all(
      Object.values(servers).map((server) => {
        // `close` waits for open connections, so those kept alive, or with calls still waiting,
        // would hold it up.
        server.closeAllConnections();
        // A server that never opened passes an error to this callback. It is taken as done, so
        // closing also works after opening just some of the ports.
        return new Promise((resolve) => server.close(resolve));
      }),
    );
  };
  try {
    const a = await open(servers.a, port);
    // Keeps 0 as 0, so that each server gets a free port; 3000 leads to 3001 and 3002.
    const b = await open(servers.b, port && port + 1);
    const c = await open(servers.c, port && port + 2);
    return { origins: { a, b, c }, servers, answerWith, close };
  } catch (error) {
    // If the second port is taken, the first is already open and has to be released before the
    // error goes on.
    await close();
    throw error;
  }
}

export type NodeListener = (request: IncomingMessage, response: ServerResponse) => void;

export function listenerFor(port: Port, handleCall: HandleCall): NodeListener {
  // The option below keeps the adapter from replacing the global `Request` and `Response` of the
  // process.
  const listener = getRequestListener(
    async (request, env) => {
      // The Node adapter passes its own request and response along; the connection can be broken
      // through them alone.
      const { incoming, outgoing } = env as { incoming: IncomingMessage; outgoing: ServerResponse };
      return handleCall(request, port, lineOf(incoming, outgoing));
    },
    { overrideGlobalObjects: false },
  );
  return (request, response) => void listener(request, response);
}

function lineOf(incoming: IncomingMessage, outgoing: ServerResponse): Line {
  return {
    url: incoming.url ?? "",
    // Announces the full length but sends half, so the caller notices that the rest is missing: of
    // 101 bytes, 50 go out. Without an answer the connection ends before any header.
    cut: async (answer) => {
      if (answer) {
        const body = Buffer.from(await answer.arrayBuffer());
        outgoing.writeHead(answer.status, {
          ...Object.fromEntries(answer.headers),
          "Content-Length": body.length,
        });
        // Waits until the half is handed over, since destroying the connection earlier could
        // discard it.
        await new Promise((resolve) => outgoing.write(body.subarray(0, body.length / 2), resolve));
      }
      outgoing.destroy();
      // Tells the adapter that the response has been dealt with, so it doesn't write to the
      // destroyed connection.
      return RESPONSE_ALREADY_SENT;
    },
  };
}
