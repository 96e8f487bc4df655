/** What the forms of coloured widgets are told of the tenant's colours, which count until somebody chooses others. */
export interface BrandingColorsProps {
  defaultBgColor?: string;
  defaultTextColor?: string;
  /** These texts are ids of the catalogue. */
  defaultBgColorPlaceholder: string;
  defaultTextColorPlaceholder: string;
  defaultBgColorText: string;
  defaultTextColorText: string;
}

export const brandingTexts = {
  defaultBgColorPlaceholder: "Branding color",
  defaultBgColorText: "Set branding color",
  defaultTextColorPlaceholder: "Branding color",
  defaultTextColorText: "Set branding color",
} satisfies BrandingColorsProps;
