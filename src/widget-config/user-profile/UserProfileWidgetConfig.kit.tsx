/*
 * Renders the user profile form with sample inputs and a loader that searches four fixed names
 * instead of a server.
 */
import { Avatar } from "../../ui-kit/people/Avatar";
import { findSamples, sampleInputs } from "../samples";
import { UserProfileWidgetConfig } from "./UserProfileWidgetConfig";

export const title = "Widget form: colleague";

const people = ["Anna Bauer", "Mehmet Yılmaz", "Jana Nováková", "Piotr Wiśniewski"];

export default function UserProfileForm() {
  const loadUsers = async (search: string, loaded: readonly unknown[]) => {
    // Each name doubles as the id, so two equal names would give options with the same id.
    const { options, hasMore } = await findSamples(
      people.map((name) => ({ id: name, name })),
      search,
      loaded,
    );
    return {
      hasMore,
      options: options.map((user) => ({ ...user, icon: <Avatar fallbackName={user.name} /> })),
    };
  };
  return <UserProfileWidgetConfig {...sampleInputs} loadUsers={loadUsers} />;
}
