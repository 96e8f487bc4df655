/** The colleague under whose name a post is shown: an administrator of the channel, or whoever wrote it. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { HttpError } from "../../core/api/HttpError";
import type { Id } from "../../core/api/records";
import { showListedUsers } from "../../core/people/userRecords";
import { useUserQuery } from "../../core/people/useUserQuery";
import type { EntityOption, EntitySource } from "../../ui-kit/form-kit/entity-select/EntityOption";
import { toSearchWords } from "../../ui-kit/form-kit/entity-select/EntityOption";
import { EntitySelect } from "../../ui-kit/form-kit/entity-select/EntitySelect";
import { channelAdminsSource, toUserOption } from "../../ui-kit/form-kit/entity-select/UserOptionLoaders";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";

interface GhostwriterSelectProps {
  channelId: Id;
  creatorId?: Id;
  value?: Id;
  onChange: (id?: Id) => void;
}

/**
 * Two users are looked up: the one now set as author and the creator. The whole field waits for
 * the creator, since that entry is built into the list of choices, while a slow answer for the
 * author only sets the field's own loading state.
 */
export function GhostwriterSelect(props: GhostwriterSelectProps): ReactNode {
  const { channelId, creatorId, value, onChange } = props;
  const t = useTranslate();
  const author = useUserOption(value);
  const creator = useUserOption(creatorId);
  if (creator.isLoading) return <SectionSpinner />;
  const mark = ` (${t("editor.toolbar.ghostwriting.select.option.creator.label")})`;
  // A copy gets the mark, so the option from the lookup keeps its plain label. With no creator
  // option this is undefined, and withCreator then hands back the administrators' source
  // unchanged.
  const pinned = creator.option && { ...creator.option, label: creator.option.label + mark };
  return (
    <EntitySelect
      inputId="ghostwriter-select"
      isSingleSelect
      isClearable={false}
      components={parts}
      entities={[withCreator(channelAdminsSource(channelId), pinned)]}
      isLoading={author.isLoading}
      value={author.option ?? null}
      onChange={(choice) => {
        const chosen = choice as EntityOption | null;
        // The option made for a deleted user carries no user record, so there is nothing to pass
        // on for it; its id still goes to onChange.
        if (chosen?.user) showListedUsers([chosen.user]);
        onChange(chosen?.value);
      }}
      aria-label={t("editor.toolbar.ghostwriting.select.label")}
    />
  );
}

function useUserOption(id?: Id): { option?: EntityOption; isLoading: boolean } {
  const t = useTranslate();
  const { data, error, isLoading } = useUserQuery(id, { retry: unlessGone });
  if (data) return { option: toUserOption(data), isLoading };
  const option: EntityOption | undefined =
    id && isGone(error) ? { value: id, label: t("user.deleted"), type: "user" } : undefined;
  return { option, isLoading };
}

const isGone = (error: unknown) => error instanceof HttpError && error.status === 404;
/**
 * A 404 is final and is not tried again; other errors are retried while fewer than three failures
 * are counted.
 */
const unlessGone = (failures: number, error: unknown) => failures < 3 && !isGone(error);

/** With its arrow, and without a heading above the only group. */
const parts = { GroupHeading: () => null };

/** Who wrote the post comes first. */
function withCreator(admins: EntitySource, creator?: EntityOption): EntitySource {
  if (!creator) return admins;
  const { user, label } = creator;
  const names = [user?.firstName, user?.lastName, label].map((name) => name?.toLowerCase() ?? "");
  return {
    ...admins,
    async loadOptions(text, selected) {
      const found = await admins.loadOptions(text, selected);
      // The creator may be an administrator too and would otherwise be listed twice.
      const others = found.options.filter(({ value }) => value !== creator.value);
      // Without a search text the creator is listed. With one, some word must begin the first
      // name, the last name or the marked label: "an" finds "Anna", "nna" does not.
      const isMeant =
        !text || toSearchWords(text).some((word) => names.some((name) => name.startsWith(word)));
      return { ...found, options: isMeant ? [creator, ...others] : others };
    },
  };
}
