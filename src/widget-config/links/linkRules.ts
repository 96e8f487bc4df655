/*
 * Supplies the links that a new widget starts with and the rules that links must meet.
 */
import { nanoid } from "nanoid";
import { array, object, type ObjectShape, string } from "yup";
import type { ConfigTranslate } from "../../ui-kit/form-kit/ConfigI18nProvider";

export const createLinks = () => [1, 2, 3].map(() => ({ id: nanoid() }));

/**
 * The starting links have just an id, so each must be filled in or removed before the form is
 * valid.
 */
export const linkRules = (text: ConfigTranslate): ObjectShape => ({
  links: array(
    object({
      id: string().required(),
      title: string().required().label(text("Link title")),
      link: string().required().label(text("Link")),
    })
      .required()
      .label(text("Link")),
  )
    .required()
    .min(1, text("You have to add at least one link"))
    .label(text("Links")),
});
