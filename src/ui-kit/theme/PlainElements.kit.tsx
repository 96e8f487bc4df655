export const title = "Plain elements";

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
          E-mail address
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
      <h3>Rich text</h3>
      <div className="rich-text" css={{ maxWidth: 680 }}>
        <h2>A new home for our apprentices</h2>
        <p>
          From September on, all <strong>forty-two apprentices</strong> learn in one place. Read{" "}
          <a href="#plain-elements">how the workshop was planned</a>, or come and see it yourself.
        </p>
        <ul>
          <li>Two floors, one of them for machines</li>
          <li>
            Rooms for quiet work
            <ul>
              <li>with books</li>
            </ul>
          </li>
        </ul>
        <blockquote>
          <p>It finally feels like our own house.</p>
        </blockquote>
        <table>
          <tbody>
            <tr>
              <th>Day</th>
              <th>Guided tour</th>
            </tr>
            <tr>
              <td>Monday</td>
              <td>10:00 and 14:00</td>
            </tr>
          </tbody>
        </table>
      </div>
    </>
  );
}
