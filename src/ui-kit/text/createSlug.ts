/** A company's or thing's name as a short identifier: "Müller & Co. KG" becomes "mueller". */

const umlauts: Record<string, string> = { ä: "ae", ö: "oe", ü: "ue", ß: "ss" };

const dropped =
  / ag$| e\.v\.| gbr| ggmbh| gmbh| ohg| & co\. kgaa| & co\. kg|(?: corp| inc| ltd| co)\.?$|[^a-z\d-]/g;

export const createSlug = (text?: string | null): string =>
  (text ?? "")
    .toLowerCase()
    .replace(/[äöüß]/g, (letter) => umlauts[letter] ?? letter)
    .replace(dropped, "");
