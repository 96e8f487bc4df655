/** The colleagues of a menu entry, with a search and filters. */
import type { ReactNode } from "react";
import type { Installation } from "../../core/api/records";
import { NetworkPage } from "../member-list/NetworkPage";
import { EmployeeDirectory } from "./EmployeeDirectory";

export class EmployeeDirectoryPage extends NetworkPage {
  protected renderPeople({ id }: Installation): ReactNode {
    return <EmployeeDirectory installationID={id} title={this.headerTitle} />;
  }
}
