/** The box into which the tenant's logo is fitted for the page header, in px. */
export function getHeaderLogoSize({ isMobile }: { isMobile: boolean }): { width: number; height: number } {
  return isMobile ? { width: 140, height: 32 } : { width: 220, height: 48 };
}
