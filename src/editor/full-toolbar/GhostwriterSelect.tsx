/** The colleague under whose name a post is shown: an administrator of the channel, or whoever wrote it. */
import { type ReactNode, useMemo } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { HttpError } from "../../core/api/HttpError";
import type { Id } from "../../core/api/records";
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

export function GhostwriterSelect({
  channelId,
  creatorId,
  value,
  onChange,
}: GhostwriterSelectProps): ReactNode {
  const t = useTranslate();
  const author = useUserQuery(value);
  const creator = useUserQuery(creatorId);
  const isDeleted = creator.error instanceof HttpError && creator.error.status === 404;
  const deleted = t("user.deleted");
  const mark = ` (${t("editor.toolbar.ghostwriting.select.option.creator.label")})`;
  const source = useMemo((): EntitySource => {
    const option: EntityOption | undefined = creator.data
      ? toUserOption(creator.data)
      : isDeleted && creatorId
        ? { value: creatorId, label: deleted, type: "user" }
        : undefined;
    const pinned = option && { ...option, label: option.label + mark };
    return withCreator(channelAdminsSource(channelId), pinned);
  }, [channelId, creatorId, creator.data, isDeleted, deleted, mark]);
  if (creator.isLoading) return <SectionSpinner />;
  return (
    <EntitySelect
      inputId="ghostwriter-select"
      isSingleSelect
      isClearable={false}
      components={parts}
      entities={[source]}
      isLoading={author.isLoading}
      value={author.data ? toUserOption(author.data) : null}
      onChange={(chosen) => onChange((chosen as EntityOption | null)?.value)}
      aria-label={t("editor.toolbar.ghostwriting.select.label")}
    />
  );
}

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
      const others = found.options.filter(({ value }) => value !== creator.value);
      const isMeant =
        !text || toSearchWords(text).some((word) => names.some((name) => name.startsWith(word)));
      return { ...found, options: isMeant ? [creator, ...others] : others };
    },
  };
}
