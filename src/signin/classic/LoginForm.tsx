/** Builds the form of a view. Tenant styles and tests know it by its class names. */
import { useTranslate } from "../../core/adapters/i18n";
import { Fragment, type ReactNode, useId } from "react";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { renderInto } from "../../ui-kit/dom/renderToFragment";
import { sanitize } from "../../ui-kit/html/sanitize";
import { Html } from "../../ui-kit/html/writeHtml";
import { Icon } from "../../ui-kit/icons/Icon";
import "../fields/fields.css";
import { uncorrected } from "../fields/FloatingLabelInput";
import type { ViewName } from "./allowedViews";
import type { LoginButton, LoginField, ViewDescription } from "./LoginView";

/**
 * Gets the browser's own event, because openView may be called from outside React's event system.
 */
type OpenView = (view: ViewName, event: Event) => void;

/**
 * The inputs are uncontrolled: React sets their first values, and afterwards LoginView reads and
 * writes them straight in the DOM. It finds a field by the input's name and the main button by
 * type=submit, so both attributes must stay as they are.
 */
export function createLoginForm(description: ViewDescription, openView: OpenView): HTMLFormElement {
  const form = document.createElement("form");
  // Turns off the browser's own checks, which would otherwise stop the submit of, say, a malformed
  // email before any submit handler runs.
  form.noValidate = true;
  renderInto(form, <LoginForm {...description} openView={openView} />);
  return form;
}

/**
 * Each part missing from the description falls back to an empty value and renders nothing, as does
 * a headline of blanks only. Buttons are keyed by their text, so two buttons of one form need
 * different texts.
 */
function LoginForm({
  headline = "",
  description = "",
  signOns = [],
  fields = {},
  buttons = [],
  openView,
}: ViewDescription & { openView: OpenView }): ReactNode {
  return (
    <>
      {headline.trim() && <Html as="h3" aria-level={2} html={sanitize(headline)} />}
      {description.trim() && <Html as="p" className="description" html={sanitize(description)} />}
      {signOns.length > 0 && <SignOns elements={signOns} areFirst={Object.keys(fields).length > 0} />}
      {Object.entries(fields).map(([slug, field]) => (
        <Field key={slug} slug={slug} {...field} />
      ))}
      {buttons.map((button) => (
        <Fragment key={button.text}>
          <Button {...button} openView={openView} />
          {button.separator && <Separator text={button.separator} />}
        </Fragment>
      ))}
    </>
  );
}

/** `areFirst`: other ways to sign in follow. */
function SignOns({ elements, areFirst }: { elements: HTMLElement[]; areFirst: boolean }): ReactNode {
  // Without fields below, both texts are empty and the widgets stand alone, with no heading,
  // container class or separators.
  const [headline, description] = ["signin.sso.text", "signin.sso.description"].map((key) =>
    areFirst ? i18n.get(key, null, "").trim() : "",
  );
  // Each sign-on is a finished DOM element, not a React node, so a ref callback puts it into an
  // empty div. React may call the callback again, with null on removal; replaceChildren then still
  // leaves exactly one element in the holder.
  return (
    <div className={areFirst ? "sso-container" : undefined}>
      {headline && <Html as="h3" aria-level={2} html={sanitize(headline)} />}
      {description && <Html as="p" className="description" html={sanitize(description)} />}
      {elements.map((element, index) => (
        <Fragment key={index}>
          <div ref={(holder) => holder?.replaceChildren(element)} />
          {areFirst && <Separator text="signup.choose.separator" />}
        </Fragment>
      ))}
    </div>
  );
}

function Separator({ text }: { text: string }): ReactNode {
  const t = useTranslate();
  return (
    <div className="separator">
      <span>{t(text)}</span>
    </div>
  );
}

/**
 * The slug becomes the input's name. The id comes from useId instead, since several forms may have
 * a field of the same slug, such as "email", and label and tooltip must point to the right one.
 */
function Field({ slug, ...field }: LoginField & { slug: string }): ReactNode {
  const t = useTranslate();
  const id = useId();
  const { type, title, placeholder, value, readonly, disabled, autoComplete } = field;
  // A blank hint counts as none: the paragraph, its class and the aria-describedby reference then
  // all stay away together.
  const tooltip = field.tooltip ? i18n.get(field.tooltip, null, "").trim() : "";
  // Only hides the group; the input stays in the form and can still be found by its name.
  const isHidden = slug === "handle" && App.isWhitelabelApp;
  // Dots and slashes would need escaping in a selector, so "emails.primary" and "emails/primary"
  // both become the class "emails-primary". Only the first such character is replaced. Falsy
  // entries are dropped before joining.
  const classes = [
    "input-group with-icon",
    type,
    slug.replace(/[/.]/, "-"),
    readonly && "readonly",
    disabled && "disabled",
    type === "password" && "with-reveal-icon reveal-icon-hidden",
    tooltip && "with-tooltip",
    !title && "named-by-placeholder",
  ];
  // The class, readOnly and tabIndex of a read-only field are the three things that
  // LoginView.setReadonly changes later, so they must be kept in step. "person" survives as a
  // class only; the input itself is of type text.
  return (
    <div className={classes.filter(Boolean).join(" ")} hidden={isHidden}>
      <label className="title" htmlFor={id}>
        {t(title ?? placeholder)}
      </label>
      <input
        id={id}
        name={slug}
        type={type === "person" ? "text" : type}
        placeholder={t(placeholder)}
        defaultValue={value}
        readOnly={readonly}
        tabIndex={readonly ? -1 : undefined}
        disabled={disabled}
        aria-describedby={tooltip ? `${id}-tooltip` : undefined}
        autoComplete={autoComplete}
        {...(autoComplete === "off" && uncorrected)}
      />
      {type === "password" && <RevealButton />}
      {tooltip && (
        <p className="tooltip" id={`${id}-tooltip`}>
          {tooltip}
        </p>
      )}
    </div>
  );
}

function RevealButton(): ReactNode {
  const t = useTranslate();
  // Without type="button" a click would submit the form, and LoginView.primaryButton could take
  // this button for the main one.
  return (
    <button type="button" className="reveal-icon clickable" aria-label={t("signin.secret.show")}>
      <Icon name="view" />
    </button>
  );
}

function Button({
  text,
  opens,
  asLink,
  cssClass,
  openView,
}: LoginButton & { openView: OpenView }): ReactNode {
  const t = useTranslate();
  const label = t(text);
  // A button that leads nowhere is the submit button; primaryButton finds the first of these.
  if (!opens) {
    return (
      <button type="submit" className={`clickable positive ${cssClass ?? ""}`.trim()}>
        {label}
      </button>
    );
  }
  // An empty href points to the current page, so openView has to prevent the event's default
  // action, or a click on the link loads the page anew.
  const open = ({ nativeEvent }: { nativeEvent: Event }) => openView(opens, nativeEvent);
  return asLink ? (
    <a href="" className={`clickable ${cssClass ?? ""}`.trim()} onClick={open}>
      {label}
    </a>
  ) : (
    <button type="button" className={`clickable button ${cssClass ?? ""}`.trim()} onClick={open}>
      {label}
    </button>
  );
}
