import { waitForPart } from "../../ui-kit/lazy/lateParts";
import "./page-on-its-way.css";

/** The page on screen stays until the next one is there. Answers the function that ends the sign of it. */
export function showPageOnItsWay(): () => void {
  const { classList } = document.documentElement;
  classList.add("page-on-its-way");
  const stopWaiting = waitForPart();
  return () => {
    classList.remove("page-on-its-way");
    stopWaiting();
  };
}
