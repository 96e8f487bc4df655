/*
 * Describes with yup when a file list is valid: it has at least one file, and each has a name, a
 * readable date and an address.
 */
import { array, object, string } from "yup";
import { parseShortDate } from "../../ui-kit/date/shortDate";
import type { ConfigTranslate } from "../../ui-kit/form-kit/ConfigI18nProvider";

/**
 * Labels and messages are translated when the rules are built. An empty date passes the date test,
 * as `required` already reports it. A file whose upload failed has no `url` and keeps the list
 * invalid.
 */
export const fileListRules = (text: ConfigTranslate) => ({
  files: array(
    object({
      id: string(),
      // Only chooses the icon, and nobody could add a missing one.
      type: string(),
      name: string().required().label(text("File name")),
      description: string().nullable(),
      date: string()
        .required()
        .label(text("Date of file"))
        .test("date", text("Invalid date"), (date) => !date || parseShortDate(date) !== undefined),
      url: string().required().label(text("File URL")),
    }).label(text("File")),
  )
    .required()
    .min(1, text("You have to upload at least one file")),
});
