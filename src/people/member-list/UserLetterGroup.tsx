/** The people whose names begin with the same letter. */
import { type CSSProperties, memo } from "react";
import type { UserRecord } from "../../core/api/records";
import { User } from "./User";

export interface UserLetterGroupProps {
  letter: string;
  users: UserRecord[];
  /** Says the same of the same user. */
  infoOf: (user: UserRecord) => string;
  /** Of the portraits, in px. */
  size: number;
}

/** Most letters stay as they are when a list grows. */
export const UserLetterGroup = memo(function UserLetterGroup(props: UserLetterGroupProps) {
  const { letter, users, infoOf, size } = props;
  return (
    <section className="letter-group">
      <h2>{letter}</h2>
      <ul className="list-rows" style={{ "--portrait": `${size}px` } as CSSProperties}>
        {users.map((user) => (
          <User key={user.id} user={user} info={infoOf(user)} size={size} />
        ))}
      </ul>
    </section>
  );
}, hasSameUsers);

function hasSameUsers({ users }: UserLetterGroupProps, next: UserLetterGroupProps): boolean {
  return users.length === next.users.length && users.every((user, index) => user === next.users[index]);
}
