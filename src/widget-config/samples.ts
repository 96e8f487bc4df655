/** What the forms on the kit's page are opened with. */
import type { OptionPage } from "../ui-kit/form-kit/fields/usePagedOptions";

/** Ten of the labels that hold the text, after those that are there already. */
export async function findSamples<Option extends object>(
  all: Option[],
  search: string,
  loaded: readonly unknown[],
): Promise<OptionPage<Option>> {
  const found = all.filter((option) => JSON.stringify(option).toLowerCase().includes(search.toLowerCase()));
  const options = found.slice(loaded.length, loaded.length + 10);
  return { options, hasMore: found.length > loaded.length + options.length };
}

const groups = ["Sales", "Store managers", "Works council"].map((label) => ({ id: label, label }));

export const sampleInputs = {
  isAdmin: true,
  loadGroups: (search: string, loaded: readonly unknown[]) => findSamples(groups, search, loaded),
  onSubmit: (values: unknown) => console.info(values),
  onCancel: () => undefined,
};
