/*
 * Shows the colleague block in three states: with a user, without a user id, and as a loading
 * skeleton. The user is stored while the module loads, so the record is there before the first
 * block is drawn.
 */
import type { UserRecord } from "../../../core/api/records";
import { storeUser } from "../../../core/people/userRecords";
import { StoredContent } from "../../rich-text/StoredContent";
import { UserProfileSkeleton } from "./UserProfileCard";

export const title = "Content: colleague";

const [id, profile] = ["kit-user", { position: "Sales advisor, plants", location: "Vienna North" }];
// The profile has no department, so the summary reads "Sales advisor, plants - Vienna North",
// without a gap.
storeUser({ id, firstName: "Lena", lastName: "Hofer", enabled: true, profile } as unknown as UserRecord);

export default function UserProfiles() {
  return (
    <>
      <StoredContent html={`<user-profile-block user-id="${id}"></user-profile-block>`} />
      <StoredContent html="<user-profile-block></user-profile-block>" />
      <UserProfileSkeleton isLoading />
    </>
  );
}
