/** The tenant's terms, its privacy policy, and whatever else it has to say. */
import { useQuery } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { LegalDocuments } from "../../content/legal/LegalDocuments";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { Icon } from "../../ui-kit/icons/Icon";
import { ListRow } from "../../ui-kit/layout/ListRow";
import { parseInternalLink } from "../../ui-kit/links/openLink";
import { openInApp } from "../../navigation/links/openInApp";
import { openOutside } from "../../ui-kit/links/openOutside";

/** `withHidden`: also those that are not meant for a list. */
export function LegalRows({ withHidden }: { withHidden: boolean }): ReactNode {
  const { data: links = [] } = useQuery({
    queryKey: ["legal-links"],
    queryFn: LegalDocuments.getLegalLinks,
    // The rows below would move.
    placeholderData: LegalDocuments.getKnownLegalLinks,
  });
  return links
    .filter(({ visibility }) => withHidden || visibility !== "none")
    .map(({ title, url }) => {
      const isInApp = parseInternalLink(null, url) !== null;
      return (
        <ListRow
          key={url}
          className="open-legal"
          start={<Icon name="file" />}
          title={title}
          href={sanitizeURL(url)}
          opensWindow={!isInApp}
          onClick={isInApp ? openInApp : openOutside}
          withArrow={isInApp}
        />
      );
    });
}
