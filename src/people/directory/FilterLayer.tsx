/** The filters of phones: a layer over the list, and what was chosen in it as chips below the search field. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { countedText } from "../../core/i18n/numbers";
import { CountBadge } from "../../ui-kit/filters/CountBadge";
import { KitHeader } from "../../ui-kit/header/KitHeader";
import { Icon } from "../../ui-kit/icons/Icon";
import { Modal } from "../../ui-kit/modal/Modal";
import { countValues } from "./directoryFilter";
import { type DirectoryFilterProps, filterTitle } from "./FilterBar";
import { FilterValueList } from "./FilterValueList";

/**
 * The total belongs to the filter as it is now, so the layer can announce the result before it is
 * closed.
 */
export interface FilterLayerProps extends DirectoryFilterProps {
  /** How many people there are with these filters. */
  total: number;
}

/**
 * Only the open state lives here. The chips read the same filter as the layer, so a value chosen
 * there has its chip at once. Two cities and one team give three chips, and pressing one calls
 * onChange with a value that is already chosen, which takes it back.
 */
export function FilterLayer(props: FilterLayerProps): ReactNode {
  const { filter, onChange } = props;
  const t = useTranslate();
  const [isShown, setShown] = useState(false);
  return (
    <>
      <button
        type="button"
        className="button"
        aria-label={t("network.filters")}
        onClick={() => setShown(true)}
      >
        <CountBadge amount={countValues(filter)}>
          <Icon name="settings" />
        </CountBadge>
      </button>
      <ul className="chosen-filters">
        {Object.entries(filter).flatMap(([slug, values]) =>
          values.map((value) => (
            <li key={`${slug} ${value}`}>
              <button type="button" onClick={() => onChange(slug, value)}>
                {value.trim() || t("network.no-data")}
                <Icon name="cancel" />
              </button>
            </li>
          )),
        )}
      </ul>
      <Modal
        isShown={isShown}
        label={t("network.filters")}
        cssClass="directory-layer"
        onClose={() => setShown(false)}
        content={(close) => <Filters {...props} onClose={close} />}
      />
    </>
  );
}

/**
 * Choices take effect as they are made. The button at the bottom therefore applies nothing: it
 * names the number of people found and closes the layer, just as the way back in the header does.
 */
function Filters(props: FilterLayerProps & { onClose: () => void }): ReactNode {
  const { fields, filter, total, onChange, onClear, onClose } = props;
  const t = useTranslate();
  // Holds one slug, so opening a section closes the one before. Undefined means that all are
  // closed, as at the start.
  const [openSlug, setOpenSlug] = useState<string>();
  // Empties the filter of all fields but leaves the layer and the open section as they are.
  // Disabled while nothing is chosen.
  const clear = (
    <button type="button" disabled={countValues(filter) === 0} onClick={onClear}>
      {t("network.clear-all")}
    </button>
  );
  return (
    <>
      <KitHeader
        asOverlay
        title={t("network.filters")}
        right={clear}
        onBack={onClose}
        backLabel={App.isIOS ? t("close") : undefined}
      />
      <div className="directory-layer-filters">
        {fields.map((field) => {
          const { slug } = field;
          const title = filterTitle(field);
          // A closed section does not render its list, so the text typed into that list's search
          // is gone when it opens again. The chosen values survive, as they are in the filter.
          const isOpen = slug === openSlug;
          return (
            <section key={slug}>
              <button
                type="button"
                aria-expanded={isOpen}
                onClick={() => setOpenSlug(isOpen ? undefined : slug)}
              >
                <CountBadge amount={filter[slug]?.length ?? 0}>{title}</CountBadge>
                <Icon name="down" />
              </button>
              {isOpen && <FilterValueList {...{ slug, title, filter, onChange }} />}
            </section>
          );
        })}
      </div>
      <div className="bottom-bar">
        <button type="button" className="positive" onClick={onClose}>
          {countedText("network.show", total)}
        </button>
      </div>
    </>
  );
}
