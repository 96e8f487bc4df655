/*
 * Shows the dialog parts and the text fields together in one small form that sends nothing
 * anywhere. Formik holds the four values and each field finds its own by name, so a field's name
 * has to match a key of initialValues. The title starts empty, which lets the error state be tried
 * by pressing OK at once.
 */
import { Form, Formik } from "formik";
import { ConfigInputOption } from "./ConfigInputOption";
import { TextareaField } from "./TextareaField";
import { TextField } from "./TextField";
import {
  BaseActionButton,
  BaseConfigFooter,
  BaseConfigSection,
  BaseConfigTitle,
  BaseConfigWrapper,
  BaseSectionTitle,
} from "./WidgetConfigLayout";

export const title = "Form kit: dialog and text fields";

/**
 * The content holds a link. In Tooltip, interactive is what keeps the tooltip open while the
 * pointer moves towards it, so without it the link could hardly be clicked.
 */
const hint = {
  interactive: true,
  ariaLabel: "Hint: Shown above the widget.",
  content: (
    <>
      Shown above the widget. <a href="#top">More about titles</a>
    </>
  ),
};

/**
 * With noValidate the browser's own checks stay out of the way and Formik's validate decides
 * alone: "" gives a title error and stops the submit, while "Lunch" gives {} and lets onSubmit
 * run. Cancel needs type="button", as a button in a form submits it by default.
 */
export default function TextFields() {
  return (
    <BaseConfigWrapper css={{ border: "1px solid var(--color-hairline)" }}>
      <BaseConfigTitle>Welcome box</BaseConfigTitle>
      <Formik
        initialValues={{ title: "", count: 5, text: "", file: "Canteen menu.pdf" }}
        validate={({ title: text }) => (text ? {} : { title: "title is required" })}
        onSubmit={() => undefined}
      >
        <Form noValidate>
          <BaseConfigSection>
            <BaseSectionTitle>General</BaseSectionTitle>
            <ConfigInputOption label="Title" hint={hint}>
              <TextField name="title" placeholder="Good morning" />
            </ConfigInputOption>
            <ConfigInputOption label="Entries" disabled>
              <TextField name="count" type="number" min={1} disabled />
            </ConfigInputOption>
          </BaseConfigSection>
          <BaseConfigSection>
            <BaseSectionTitle>Content</BaseSectionTitle>
            <ConfigInputOption label="What colleagues should know" twoLines noColon>
              <TextareaField name="text" />
            </ConfigInputOption>
            <ConfigInputOption label="File">
              <TextField name="file" isInline />
            </ConfigInputOption>
          </BaseConfigSection>
          <BaseConfigFooter>
            <BaseActionButton type="button">Cancel</BaseActionButton>
            <BaseActionButton type="submit" primary>
              OK
            </BaseActionButton>
          </BaseConfigFooter>
        </Form>
      </Formik>
    </BaseConfigWrapper>
  );
}
