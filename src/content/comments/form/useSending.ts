/**
 * Sends what stands in a form. Somebody may leave the page meanwhile and come back: the new form then waits for the same
 * answer, instead of offering the text once more.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { flushSync } from "react-dom";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";

/** Answers whether it has arrived. */
const underWay = new Map<string, Promise<boolean>>();

export function useSending(key: string, onSent: () => void) {
  const [sending, setSending] = useState(() => underWay.get(key));
  const finish = useEffectEvent((isSent: boolean) => {
    flushSync(() => setSending(undefined));
    if (isSent) onSent();
  });
  useEffect(() => {
    let isOpen = true;
    void sending?.then((isSent) => isOpen && finish(isSent));
    return () => void (isOpen = false);
  }, [sending]);

  const send = (request: () => Promise<unknown>) => {
    if (underWay.has(key)) return;
    const result = attempt(request).finally(() => underWay.delete(key));
    underWay.set(key, result);
    setSending(result);
  };
  return { isSending: sending !== undefined, send };
}

async function attempt(request: () => Promise<unknown>): Promise<boolean> {
  try {
    await request();
    return true;
  } catch (error) {
    // Once the form takes keys again: whoever reads it goes on writing.
    setTimeout(defaultOnError, 0, error);
    return false;
  }
}
