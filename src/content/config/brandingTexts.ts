/** The forms' own texts for a colour that nobody has chosen: the one of the tenant. */
export const brandingTexts = {
  defaultBgColorPlaceholder: "Branding color",
  defaultBgColorText: "Set branding color",
  defaultTextColorPlaceholder: "Branding color",
  defaultTextColorText: "Set branding color",
};
