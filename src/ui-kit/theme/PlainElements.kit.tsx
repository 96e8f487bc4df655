/**
 * Shows plain HTML buttons, a link and form fields side by side in their various states. Their
 * look comes from class names and from attributes such as `disabled`, `aria-busy` and
 * `aria-invalid`, not from components.
 */
export const title = "Plain elements";

/**
 * The empty look is a button with the class `button` alone; as an empty string is falsy, its label
 * falls back to "button". The looks also serve as React keys, so they must stay distinct. Fields
 * start from `defaultValue` and `defaultChecked`, which lets them be edited without state or
 * handlers.
 */
export default function PlainElements() {
  return (
    <>
      <h3>Buttons by class</h3>
      <div className="kit-row">
        {["positive", "", "light", "negative", "negative light"].map((look) => (
          <button key={look} type="button" className={`button ${look}`}>
            {look || "button"}
          </button>
        ))}
        <button type="button" className="button positive" disabled>
          Disabled
        </button>
        <button type="button" className="button positive" aria-busy="true">
          Speichern …
        </button>
        <a className="button" href="#plain-elements">
          Link
        </a>
      </div>
      <h3>Fields</h3>
      <div css={{ display: "grid", gap: 12, maxWidth: 420 }}>
        <label>
          Email address
          <input type="email" placeholder="name@company.com" />
        </label>
        <label>
          Filled in
          <input defaultValue="Anna Berg" />
        </label>
        <label>
          Invalid
          <input aria-invalid defaultValue="anna@" />
        </label>
        <label>
          Disabled
          <input disabled defaultValue="Cannot be changed" />
        </label>
        <label>
          Department
          <select>
            <option>Customer service</option>
            <option>Logistics</option>
          </select>
        </label>
        <label>
          Comment
          <textarea rows={3} placeholder="Write a comment" />
        </label>
        <label>
          <input type="checkbox" defaultChecked /> Notify me
        </label>
        <label>
          <input type="radio" name="choice" defaultChecked /> This one
        </label>
      </div>
    </>
  );
}
