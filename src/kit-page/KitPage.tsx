/** Lists the sections and lets the viewer change the tenant. */
import { type ComponentType, type ReactNode, useState } from "react";
import { KitThemeProvider } from "../ui-kit/theme/ThemeStore";
import "./kit-page.css";
import { showTenant, tenants } from "./tenants";

/**
 * What a `*.kit.tsx` module has to export. The glob below does not check it: the type is merely
 * asserted.
 */
interface Section {
  title: string;
  default: ComponentType;
}

/**
 * With `eager`, the modules are there as soon as this one has run, so the page needs no loading
 * state. The paths they come from are dropped; the order is that of the titles.
 */
const sections = Object.values(import.meta.glob<Section>("../**/*.kit.tsx", { eager: true })).toSorted(
  (a, b) => a.title.localeCompare(b.title),
);

/**
 * "Photo viewer (large)" becomes "photo-viewer-large-". The links and the sections both use this,
 * so they match, but titles have to differ in more than case and punctuation.
 */
const idOf = (title: string) => title.toLowerCase().replace(/\W+/g, "-");

export function KitPage(): ReactNode {
  // Without the parameter the choice is Navy, the same tenant that `showTenant` falls back to.
  const [tenant, setTenant] = useState(new URLSearchParams(location.search).get("tenant") ?? "Navy");
  const choose = (name: string) => {
    setTenant(name);
    showTenant(name);
  };
  return (
    <KitThemeProvider>
      <header className="kit-header">
        <h1>UI kit</h1>
        <label>
          Tenant
          <select value={tenant} onChange={({ target }) => choose(target.value)}>
            {Object.keys(tenants).map((name) => (
              <option key={name}>{name}</option>
            ))}
          </select>
        </label>
      </header>
      <nav className="kit-contents" aria-label="Sections">
        {sections.map(({ title }) => (
          <a key={title} href={`#${idOf(title)}`}>
            {title}
          </a>
        ))}
      </nav>
      <main className="kit-sections">
        {sections.map(({ title, default: Content }) => (
          <section key={title} id={idOf(title)} className="kit-section">
            <h2>{title}</h2>
            <Content />
          </section>
        ))}
      </main>
    </KitThemeProvider>
  );
}
