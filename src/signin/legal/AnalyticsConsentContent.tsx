/** What the question about usage data says: why it is asked, and the documents that tell more. */
import type { ReactNode } from "react";
import type { LegalDocument } from "../../core/api/records";

export interface AnalyticsConsentContentProps {
  legalDocuments?: LegalDocument[];
}

export function AnalyticsConsentContent(_props: AnalyticsConsentContentProps): ReactNode {
  return null;
}
