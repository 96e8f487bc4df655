/**
 * Mounts the front end of another maker: a script with one function, which is called with an element to draw into,
 * and again whenever a property has changed.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import type { MicroFrontendEntry } from "../../core/api/records";
import { loadScript } from "../../core/common/loadScript";
import { getMicroFrontendRegistry } from "../../navigation/microFrontends";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { Growl } from "../../ui-kit/growl/Growl";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";

type Properties = Record<string, unknown>;
/** May answer what ends it. */
type EntryFunction = (element: HTMLElement, properties: Properties) => unknown;

export interface MicroFrontendProps extends Properties {
  name: string;
  /** For the element that the front end draws into. */
  className?: string;
}

export function MicroFrontend({ name, className, ...properties }: MicroFrontendProps): ReactNode {
  const registry: Record<string, MicroFrontendEntry | undefined> = getMicroFrontendRegistry();
  const entry = Object.hasOwn(registry, name) ? registry[name] : undefined;
  if (!entry) throw new Error(`Micro-frontend ${name} not found`);
  const { backend, frontend } = entry;
  const entryName = frontend.split("#")[1];
  if (!entryName) {
    throw new TypeError(
      "MicroFrontend src did not contain valid micro-frontend URL (hash with entry point was missing)",
    );
  }

  checkAddress(frontend);

  const { isLoaded, loadAgain } = useFrontendScript(entry);
  const element = useRef<HTMLDivElement>(null);
  const handedOver = useRef<Properties>(undefined);
  const start = useEffectEvent((): unknown => {
    const run = (window as unknown as Record<string, EntryFunction>)[entryName];
    if (!run) throw new TypeError(`${entryName} is not defined`);
    handedOver.current = properties;
    return element.current && run(element.current, { backendUrl: backend, ...properties });
  });

  useEffect(() => {
    if (!isLoaded) return undefined;
    const end = start();
    return () => {
      if (typeof end === "function") end();
    };
  }, [isLoaded, frontend, backend]);
  useEffect(() => {
    if (isLoaded && !isSame(properties, handedOver.current)) start();
  });
  if (isLoaded === undefined) return <LoaderSpinner />;
  if (!isLoaded) return <ErrorBlankSlate onReloadClick={loadAgain} />;
  return <div ref={element} className={className} />;
}

function isSame(properties: Properties, former: Properties = {}): boolean {
  const names = new Set([...Object.keys(properties), ...Object.keys(former)]);
  return [...names].every((name) => Object.is(properties[name], former[name]));
}

interface FrontendScript {
  /** Nothing as long as nobody knows; false when the script could not be fetched. */
  isLoaded?: boolean;
  loadAgain: () => void;
}

function useFrontendScript({ frontend, integrity }: MicroFrontendEntry): FrontendScript {
  const [answer, setAnswer] = useState<{ frontend: string; isLoaded: boolean }>();
  const [attempt, setAttempt] = useState(1);
  useEffect(() => {
    let isWanted = true;
    const settle = (isLoaded: boolean) => {
      if (!isWanted) return;
      setAnswer({ frontend, isLoaded });
      if (!isLoaded) new Growl({ type: "req-abort-bad-connection" });
    };
    loadScript(frontend, integrity ? { integrity, crossOrigin: "anonymous" } : {}).then(
      () => settle(true),
      () => settle(false),
    );
    return () => {
      isWanted = false;
    };
  }, [frontend, integrity, attempt]);
  return {
    isLoaded: answer?.frontend === frontend ? answer.isLoaded : undefined,
    loadAgain: () => {
      setAnswer(undefined);
      setAttempt(attempt + 1);
    },
  };
}

/** The script runs with the rights of the page: nobody on the way to it may have changed it. */
function checkAddress(frontend: string): void {
  const { protocol, hostname } = new URL(frontend, location.href);
  if (protocol !== "https:" && hostname !== "localhost") throw new Error("Insecure address of a front end");
}
