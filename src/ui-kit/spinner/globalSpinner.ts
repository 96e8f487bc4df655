/** The one spinner between the start of the app and its first page. */
import { Spinner } from "./Spinner";

let spinner: Spinner | undefined;

export function showGlobalSpinner(): void {
  spinner ??= new Spinner({ parent: document.body });
}

export function hideGlobalSpinner(): void {
  spinner?.hide();
  spinner = undefined;
}
