/** Which of the platform's front ends this is, and where in it the user is. */
import { yq } from "../yq";

let locations: string[] = [];

export const frontEnd = {
  isClient: (): boolean => yq.component === "client",
  isAdminPanel: (): boolean => yq.component === "admin",
  isControlPanel: (): boolean => yq.component === "control",
  isAccessPage: (): boolean => yq.component === "access",
  isPrivilegedArea: (): boolean => frontEnd.isAdminPanel() || frontEnd.isControlPanel(),

  /** Mirrors the places where the user is as classes on the document root. */
  setLocations(names: string[]): void {
    const classNames = (list: string[]) => list.map((name) => `location-${name.toLowerCase()}`);
    document.documentElement.classList.remove(...classNames(locations));
    document.documentElement.classList.add(...classNames(names));
    locations = [...names];
  },
};
