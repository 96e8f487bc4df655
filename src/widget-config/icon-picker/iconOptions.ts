/** The characters of the icon font that editors can choose from: each once, without the logos of other companies. */
import { IconName } from "../../ui-kit/icons/IconName";
import type { SelectOption } from "../../ui-kit/form-kit/selects/options";

/** What people use most comes first. */
const first: IconName[] = [
  ...(["back", "next", "attention", "trash", "locked", "unlocked", "ring", "help", "location"] as const),
  ...(["world", "mute", "filing", "key", "mail", "picture", "edit2", "info", "settings2"] as const),
  ...([
    "settings",
    "happy",
    "view",
    "statistics",
    "discussion",
    "page",
    "calendar",
    "food",
    "article",
  ] as const),
];

const trademarked =
  /^(?:android|apple|facebook|googlePlus|linkedin|medium|sharepoint|skype|slack|surveymonkey|twitter|whatsapp|windows|xing)/;

function createOptions(): SelectOption<string>[] {
  const names = [...first, ...(Object.keys(IconName) as IconName[])].filter(
    (name) => !trademarked.test(name),
  );
  const byCharacter = new Map<string, IconName>();
  for (const name of names) if (!byCharacter.has(IconName[name])) byCharacter.set(IconName[name], name);
  // "colorPalette2" is read out as "color palette 2".
  const toWords = (name: string) => name.replace(/\d+$|(?=[A-Z])/g, " $&").toLowerCase();
  return [...byCharacter].map(([value, name]) => ({ value, label: toWords(name) }));
}

export const iconOptions = createOptions();
