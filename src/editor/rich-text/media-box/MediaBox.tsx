/** Holds the media of a text beside it, one thumbnail for each. */
import type { ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { i18n } from "../../../core/i18n/i18n";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { createElement } from "../../../ui-kit/dom/createElement";
import { renderInto, unmountSafely } from "../../../ui-kit/dom/renderToFragment";
import { Icon } from "../../../ui-kit/icons/Icon";
import { cssUrl } from "../../../ui-kit/images/cssUrl";
import { ImageUtil } from "../../../ui-kit/images/ImageUtil";
import { LoaderSpinner } from "../../../ui-kit/spinner/LoaderSpinner";
import { attachmentMarkup } from "../stored/attachmentMarkup";
import "./media-box.css";

/** The elements as they are stored. */
type Item = HTMLElement;

/**
 * Additions, replacements and removals all go through one private step that sets a new array,
 * draws it and then calls onChange. Filling the box from outside and showing uploads only draw, so
 * neither counts as an edit.
 */
export class MediaBox {
  readonly element = createElement("div", "editor-media-box");
  /**
   * A change sets a new array and leaves the old one untouched. TextWithMedia compares the array
   * itself to learn whether the media have changed, so pushing into it would go unnoticed there.
   */
  items: Item[] = [];
  /**
   * One controller for each upload under way; the spinner stays until the set is empty, and its
   * button aborts them all.
   */
  readonly #uploads = new Set<AbortController>();

  constructor(
    readonly onChange: () => void,
    /** An item was pressed, to be changed. */
    readonly onEdit: (item: Item) => void,
  ) {}

  /**
   * Keeps the very array it is given, without a copy, and does not call onChange.
   */
  show(items: Item[]): void {
    this.items = items;
    this.#draw();
  }

  /** Until its end, the box shows that something is on its way. The signal tells that the author has cancelled it. */
  startLoading(): { signal: AbortSignal; end: () => void } {
    const upload = new AbortController();
    // Runs when the caller is done and also on abort. A second run does no harm: the controller
    // has already left the set, and the box is just drawn again.
    const end = () => {
      this.#uploads.delete(upload);
      this.#draw();
    };
    // Abort events fire at once, so the set shrinks while the cancel button still loops over it. A
    // Set allows that and skips nothing.
    upload.signal.addEventListener("abort", end);
    this.#uploads.add(upload);
    this.#draw();
    return { signal: upload.signal, end };
  }

  /** The elements as the editor would hold them. */
  add(...elements: HTMLElement[]): void {
    // Appending to a holder moves an element, so those passed in leave the place where they stood.
    this.#change([...this.items, ...elements.map(toStored)]);
  }

  replace(old: Item, element: HTMLElement): void {
    const item = toStored(element);
    // The new item takes the place of the old one. If the old one is no longer in the box, the
    // items stay the same, yet onChange is still called.
    this.#change(this.items.map((other) => (other === old ? item : other)));
  }

  dispose(): void {
    unmountSafely(this.element);
    this.element.remove();
  }

  #change(items: Item[]): void {
    // Comes first, so that onChange already finds the new items.
    this.show(items);
    this.onChange();
  }

  /** Undo does not reach what stands beside the text. */
  #remove(item: Item, name: string): void {
    const text = (key: string) => i18n.get(`editor.field.rich-text.${key}`, name);
    const options = {
      type: "confirm",
      headline: text("media-box.remove-question"),
      content: text("media-box.remove-warning"),
      okButtonText: text("plugin.image-gallery.remove"),
      cancelButtonText: text("delete-element.cancel"),
      okButtonClass: "negative",
    } as const;
    // The items are read when the callback runs, not when the dialog opens, so media added in
    // between stay. Comparing objects removes just the pressed one of two equal pictures.
    new Dialog(options, () => this.#change(this.items.filter((other) => other !== item)));
  }

  #draw(): void {
    const count = this.items.length;
    const { classList, dataset } = this.element;
    classList.toggle("empty", count === 0);
    classList.toggle("loading", this.#uploads.size > 0);
    // Exactly one of these classes is on, and the last stands for three or more: with 5 items,
    // Math.min gives 3 and count-3 is set, while data-count says 5.
    [0, 1, 2, 3].forEach((number) => classList.toggle(`count-${number}`, Math.min(count, 3) === number));
    dataset.count = String(count);
    renderInto(
      this.element,
      <>
        {this.items.map((item, index) => (
          <Thumbnail
            // oxlint-disable-next-line react/no-array-index-key -- the same picture may stand here twice
            key={index}
            item={item}
            onEdit={() => this.onEdit(item)}
            onRemove={(name) => this.#remove(item, name)}
          />
        ))}
        {this.#uploads.size > 0 && (
          <div className="item">
            <LoaderSpinner />
            <button
              type="button"
              className="remove-item"
              aria-label={i18n.get("FileUpload.cancel")}
              onClick={() => this.#uploads.forEach((upload) => upload.abort())}
            >
              <Icon name="cancel" />
            </button>
          </div>
        )}
      </>,
    );
  }
}

/** As the text would be stored that holds the element. */
function toStored(element: HTMLElement): Item {
  // The conversion may put another element in place of the given one, which needs a parent. The
  // result is therefore read from the holder and not from the variable.
  const holder = createElement("div");
  // A paragraph gives only its first element, such as the picture in it; one without elements is
  // kept itself.
  holder.append(element.matches("p") ? (element.firstElementChild ?? element) : element);
  element.removeAttribute("contenteditable");
  attachmentMarkup.toStored?.(holder);
  return holder.firstElementChild as HTMLElement;
}

interface ThumbnailProps {
  item: Item;
  onEdit: () => void;
  onRemove: (name: string) => void;
}

function Thumbnail({ item, onEdit, onRemove }: ThumbnailProps): ReactNode {
  const t = useTranslate();
  const image = pictureOf(item);
  const figures = item.querySelectorAll("figure").length;
  // An empty title is passed over like a missing one, so the buttons still have a name to be read
  // out.
  const name =
    item.querySelector(".title")?.textContent || item.getAttribute("title") || t("rendering.image");
  // Stays empty without a picture; the button then shows the name instead.
  const preview =
    image && ImageUtil.resizeImage(image, { cMode: "fill", width: 96, height: 96, adjustToRetina: true });
  return (
    <div className="item" style={preview ? { backgroundImage: cssUrl(preview) } : undefined}>
      <button
        type="button"
        className="edit-item"
        aria-label={name}
        disabled={!item.matches(".picture-gallery, .video")}
        onClick={onEdit}
      >
        {figures > 1 && <span className="count">{figures}</span>}
        {!image && <span className="name">{name}</span>}
      </button>
      <button
        type="button"
        className="remove-item"
        aria-label={t("editor.field.rich-text.media-box.remove", name)}
        onClick={() => onRemove(name)}
      >
        <Icon name="cancel" />
      </button>
    </div>
  );
}

function pictureOf(item: Item): string | undefined {
  // An item that is itself a picture has to be tested apart, since querySelector looks only at
  // what is inside.
  const image = item.matches("img") ? item : item.querySelector("img, figure[data-src]");
  const style =
    item.style.backgroundImage || item.querySelector<HTMLElement>(".preview")?.style.backgroundImage;
  // The address in data-src goes before src, and a background image comes last. Browsers give that
  // as url("/a.png"): cutting 5 characters in front and 2 behind leaves /a.png. An empty style
  // gives an empty string, which the thumbnail treats as no picture.
  return image?.getAttribute("data-src") ?? image?.getAttribute("src") ?? style?.slice(5, -2) ?? undefined;
}
