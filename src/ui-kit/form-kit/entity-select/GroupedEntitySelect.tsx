/** A searchable select over several sources at once, each with its options under its heading. */
import styled from "@emotion/styled";
import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import Select, {
  type FormatOptionLabelMeta,
  type GroupBase,
  type GroupProps,
  type MultiValue,
  type Props,
  type SingleValue,
  components as parts,
} from "react-select";
import { escapeRegExp } from "../../../core/common/escapeRegExp";
import { applySelectDefaults } from "../selects/applySelectDefaults";
import {
  HasMoreLabel,
  HasMoreWrapper,
  OptionLabel,
  getHasMoreLabel,
  getPortalComponents,
  useSelectResultList,
} from "../selects/resultList";
import { groupedSelectStyles } from "../selects/selectStyles";
import { type EntityOption, type EntitySource, orNoOptions, toSearchWords } from "./EntityOption";

/**
 * The answer of one source in the shape that react-select takes for a group. The footer reads
 * `moreOptionsAvailable` from the group's `data`.
 */
export interface SourceOptions extends GroupBase<EntityOption> {
  moreOptionsAvailable: boolean;
}

/**
 * One option or null from a single select, a list from the other kind.
 */
export type EntityChoice = SingleValue<EntityOption> | MultiValue<EntityOption>;

/**
 * `options` is left out because the sources deliver them, and `onChange` because it is declared
 * anew with a simpler signature.
 */
type SelectSettings = Partial<Omit<Props<EntityOption, boolean, SourceOptions>, "onChange" | "options">>;

export interface GroupedEntitySelectProps extends SelectSettings {
  groups: EntitySource[];
  /** Stands before an option's label. */
  renderOptionIcon?: (option: EntityOption) => ReactNode;
  /** Emphasises the typed words in the options. */
  highlightInputValue?: boolean;
  /**
   * Also makes the select clearable, unless `isClearable` says otherwise.
   */
  isSingleSelect?: boolean;
  /** Gets nothing when the select was cleared. */
  onChange?: (choice: EntityChoice) => void;
}

export function GroupedEntitySelect(props: GroupedEntitySelectProps): ReactNode {
  const { groups, renderOptionIcon, highlightInputValue, isSingleSelect = false, ...rest } = props;
  const { value, onChange, components, isLoading, styles, isClearable = isSingleSelect } = rest;
  const [searchText, setSearchText] = useState("");
  // A single choice counts as nothing selected here, so it is not passed to the sources, and
  // changing it starts no new search.
  const selected = Array.isArray(value) ? (value as EntityOption[]) : [];
  const found = useEntityOptions(groups, searchText, selected);
  const list = useSelectResultList({
    value,
    onChange,
    components: components as Record<string, unknown> | undefined,
    getComponents: isSingleSelect ? undefined : getPortalComponents,
  });
  // Words are emphasised only in the open menu; a chosen value shows its plain label.
  const formatOptionLabel = (option: EntityOption, { context }: FormatOptionLabelMeta<EntityOption>) => (
    <Row>
      {renderOptionIcon?.(option)}
      <OptionLabel title={option.label}>
        {highlightInputValue && context === "menu" ? emphasise(option.label, searchText) : option.label}
      </OptionLabel>
    </Row>
  );
  // Settings after the spread defaults win over the caller's, so the options, the typed text and
  // the filter stay in this component's hands. `isLoading` is the exception: the caller can add to
  // it.
  return (
    <div css={{ width: "100%" }}>
      {list.resultListElement}
      <Select<EntityOption, boolean, SourceOptions>
        formatOptionLabel={formatOptionLabel}
        {...applySelectDefaults({
          ...rest,
          styles: { ...groupedSelectStyles, ...styles },
          components: { Group: GroupWithFooter, ...list.components },
        })}
        options={found.options}
        isLoading={isLoading || found.isLoading}
        // The sources have searched already.
        filterOption={null}
        isMulti={!isSingleSelect}
        isClearable={isClearable}
        backspaceRemovesValue={isClearable}
        inputValue={searchText}
        onInputChange={setSearchText}
        onChange={list.onChangeCallback}
      />
    </div>
  );
}

/**
 * In ms. Only typed text waits this long; an empty search goes out at once.
 */
const typingPause = 200;

/** Asks all sources at once, at first and whenever the typed text or the selection changes. */
function useEntityOptions(sources: EntitySource[], searchText: string, selected: EntityOption[]) {
  // `question` is the one that these options answer. It is missing at first, so the first render
  // already counts as loading.
  const [found, setFound] = useState<{ question?: string; options: SourceOptions[] }>({ options: [] });
  // A string, because it is compared by value: "sal" with g0 and g2 selected gives "sal\ng0\ng2".
  // The array of selected options may be new at each render and would restart the effect every
  // time.
  const question = [searchText, ...selected.map(({ value }) => value)].join("\n");
  // Reads the latest sources, text and selection without making them dependencies. A caller may
  // therefore pass a new array of sources at each render without causing a search; a change of the
  // sources alone starts none either.
  const load = useEffectEvent(() =>
    Promise.all(
      sources.map(async ({ label, loadOptions }) => {
        // Caught for each source by itself, as one rejection would make `Promise.all` lose the
        // answers of the others. `loadOptions` is called apart from its source, so it must not use
        // `this`.
        const result = await orNoOptions(() => loadOptions(searchText, selected));
        return { label, ...result };
      }),
    ),
  );
  useEffect(() => {
    // Belongs to this run of the effect. An answer that arrives after the question has changed
    // finds it false and is dropped, so a slow old search cannot overwrite a newer one.
    let isCurrent = true;
    const ask = async () => {
      const options = (await load()).filter((source) => source.options.length > 0);
      if (isCurrent) setFound({ question, options });
    };
    const timer = setTimeout(() => void ask(), searchText ? typingPause : 0);
    // Clearing the timer stops a search that has not gone out yet; the flag takes care of one
    // already under way.
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
  }, [question, searchText]);
  // Earlier options stay while the new answer is awaited. Comparing the questions makes loading
  // true in the very render in which the text changes, before the effect has run.
  return { options: found.options, isLoading: found.question !== question };
}

function GroupWithFooter(props: GroupProps<EntityOption, boolean, SourceOptions>): ReactNode {
  return (
    <parts.Group {...props}>
      {props.children}
      {props.data.moreOptionsAvailable && (
        <HasMoreWrapper>
          <HasMoreLabel>{getHasMoreLabel(props.selectProps.inputValue)}</HasMoreLabel>
        </HasMoreWrapper>
      )}
    </parts.Group>
  );
}

/**
 * Typing "an ba" splits "Anna Bauer" into "", "An", "na ", "Ba" and "uer", and the second and
 * fourth pieces become strong.
 */
function emphasise(label: string, searchText: string): ReactNode {
  // Empty words, as from a trailing space, must go, since an empty alternative would match
  // everywhere. Escaping lets "(12" be looked for as it is typed.
  const words = toSearchWords(searchText).filter(Boolean).map(escapeRegExp);
  if (words.length === 0) return label;
  const pieces = label.split(new RegExp(`(${words.join("|")})`, "i"));
  // Splitting at a group puts what was found at the odd places.
  return pieces.map((piece, index) => (index % 2 ? <strong key={index}>{piece}</strong> : piece));
}

/**
 * Everything before the last child keeps its size, so a long label gives way and not the icon.
 */
const Row = styled.span`
  display: flex;
  align-items: center;
  gap: 8px;
  min-width: 0;

  > :not(:last-child) {
    flex: none;
  }
`;
