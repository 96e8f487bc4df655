/**
 * The texts of configuration forms. Forms write them in English; whoever opens a form hands in a catalogue from
 * these English ids to what the user reads.
 */
import { type ReactElement, type ReactNode, cloneElement, createContext, useContext, useMemo } from "react";

export type ConfigMessages = Record<string, string>;

const Catalogue = createContext<ConfigMessages>({});

export interface ConfigI18nProviderProps {
  messages: ConfigMessages;
  children?: ReactNode;
}

export function ConfigI18nProvider({ messages, children }: ConfigI18nProviderProps): ReactNode {
  return <Catalogue value={messages}>{children}</Catalogue>;
}

export type ConfigTranslate = (id: string) => string;

/** `const text = useConfigText(); text("Cancel")`. An id that is not in the catalogue is the text itself. */
export function useConfigText(): ConfigTranslate {
  const messages = useContext(Catalogue);
  return useMemo(() => (id) => (Object.hasOwn(messages, id) && messages[id]) || id, [messages]);
}

export interface ConfigTextProps {
  id: string;
  /** Stand where the text has the tags <0/>, <1/> and so on, or around what <0>...</0> encloses. */
  elements: ReactElement[];
}

export function ConfigText({ id, elements }: ConfigTextProps): ReactNode {
  const text = useConfigText()(id);
  // Splitting at a pattern with groups answers: text, number, enclosed text, text, ...
  const parts = text.split(/<(\d+)(?:\/>|>(.*?)<\/\1>)/s);
  return parts.map((part, index) => {
    if (index % 3 === 0) return part;
    const element = index % 3 === 1 && elements[Number(part)];
    return element && cloneElement(element, { key: index }, parts[index + 1]);
  });
}
