/*
 * Renders a sample page from the layout parts with fixed content: rows with icons, a switch and
 * avatars, a form, and an empty state. Nothing here keeps state or reaches a server; links lead to
 * a fragment, and the handlers given here do nothing or only stop the browser's default.
 * `SampleForm` is a component of its own because it needs a hook for its ids.
 */
import { useId } from "react";
import { Icon } from "../icons/Icon";
import { Avatar } from "../people/Avatar";
import { Switch } from "../switch/Switch";
import { EmptyState } from "./EmptyState";
import { ListRow } from "./ListRow";

export const title = "Parts of a page";

/** The grey area is `page-column`, which pages give their content as a class. */
export default function Layout() {
  // The rows differ on purpose in what they fill: a short title with a value at the end, one
  // unbroken word of 30 letters with a longer text below, and a title with a control but no link.
  // A change to `ListRow` can be compared across these cases at once.
  return (
    <div className="page-column kit-page-sample">
      <section className="section-card">
        <h2 className="section-title">Settings</h2>
        <ul className="list-rows">
          <ListRow
            start={<Icon name="world" />}
            title="Language"
            end="Deutsch"
            href="#parts-of-a-page"
            withArrow
          />
          <ListRow
            start={<Icon name="ring" />}
            title="Benachrichtigungseinstellungen"
            text="Alles, was Sie betrifft, sofort; der Rest einmal am Tag"
            href="#parts-of-a-page"
            withArrow
          />
          <ListRow title="Sounds" end={<Switch status label="Sounds" />} />
        </ul>
      </section>
      <section className="section-card">
        <ul className="list-rows">
          {["Anna Berg", "Ondřej Novák"].map((name) => {
            // Splits at the space, so "Anna Berg" gives "Anna" and "Berg"; a third word would be
            // dropped. The two variables are spread into `Avatar` under their own names, so
            // renaming them changes which props it receives.
            const [firstName, lastName] = name.split(" ");
            // The name doubles as the key and must therefore stay unique in the list.
            return (
              <ListRow
                key={name}
                start={<Avatar {...{ firstName, lastName }} size={40} />}
                title={name}
                text="Store manager, Brno"
                onClick={() => undefined}
              />
            );
          })}
        </ul>
      </section>
      <SampleForm />
      <section className="section-card">
        <EmptyState icon="search" title="No matches" text="Try another word, or fewer letters of it.">
          <button type="button" className="button">
            Show everything
          </button>
        </EmptyState>
      </section>
    </div>
  );
}

function SampleForm() {
  // One id per rendered form, extended by a suffix for each field, hint and error. Labels and
  // descriptions thus still find their own fields when the form appears twice on a page.
  const id = useId();
  // Without `preventDefault`, Save would make the browser submit the form and load the page anew.
  // The second field shows the error state permanently: `aria-invalid` and the message are fixed,
  // and no code compares the two entries. `defaultValue` leaves the field editable without a
  // change handler.
  return (
    <form className="section-card" onSubmit={(event) => event.preventDefault()}>
      <h2 className="section-title">Password</h2>
      <p className="section-text">You stay signed in on this device.</p>
      <div className="form-fields">
        <div>
          <label className="form-label" htmlFor={`${id}-new`}>
            New password
          </label>
          <input id={`${id}-new`} type="password" aria-describedby={`${id}-hint`} />
          <p id={`${id}-hint`} className="form-hint">
            At least 12 characters
          </p>
        </div>
        <div>
          <label className="form-label" htmlFor={`${id}-again`}>
            Once more
          </label>
          <input
            id={`${id}-again`}
            type="password"
            defaultValue="wrong"
            aria-invalid
            aria-describedby={`${id}-error`}
          />
          <p id={`${id}-error`} className="form-error">
            The two are not the same.
          </p>
        </div>
      </div>
      <div className="form-buttons">
        <button type="submit" className="positive">
          Save
        </button>
        <button type="button" className="light">
          Cancel
        </button>
      </div>
    </form>
  );
}
