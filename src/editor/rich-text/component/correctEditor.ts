/**
 * Where the app has the editor component do other things than it would. A listener hears an event in the order in which
 * all were entered, so before the component's own; of those that ask to be first (`true`), the last one comes first.
 * Each group says why it stands where it does; in a group, the order is free.
 */
import { adaptToPhones } from "../editing/adaptToPhones";
import { colorListMarkers } from "../editing/colorListMarkers";
import { deleteText } from "../editing/deleteText";
import { dragObjects } from "../editing/dragObjects";
import { handleEnter } from "../editing/handleEnter";
import { insertAtCaret } from "../editing/insertAtCaret";
import { insertIntoParts } from "../editing/insertIntoParts";
import { keepFocus } from "../editing/keepFocus";
import { keepSpaces } from "../editing/keepSpaces";
import { keepTitlesPlain } from "../editing/labels";
import { leaveFocusToWindows } from "../editing/leaveFocusToWindows";
import { alignLooseText } from "../editing/looseText";
import { selectText } from "../editing/selectText";
import { splitQuotes } from "../editing/splitQuotes";
import { stayInParts } from "../editing/stayInParts";
import { limitTableDialogs } from "../editing/tableDialogs";
import { goToEnds } from "../helper-paragraphs/goToEnds";
import { writeBelow } from "../helper-paragraphs/writeBelow";
import { cleanPaste } from "../paste/cleanPaste";
import type { RichTextField } from "../RichTextField";
import { convertMarkup } from "../stored/convertMarkup";
import { guardOlderWidgets } from "../widgets/guardOlderWidgets";
import { deleteSafely } from "./deleteSafely";
import type { Editor } from "./hugerte";
import { keepUndoLevels } from "./keepUndoLevels";
import { keepSelectedObject } from "./selectedObject";
import { undoInPlace } from "./undoInPlace";

export function correctEditor(editor: Editor, field: RichTextField): void {
  deleteSafely(editor);
  changeMarkup(editor, field);
  refuse(editor);
  placeFocus(editor);
  takeKeys(editor, field);
  insert(editor);
  changeLines(editor);
}

/** First, so that all others find the markup that they know, also in what is inserted and pasted. */
function changeMarkup(editor: Editor, field: RichTextField): void {
  convertMarkup(editor);
  cleanPaste(editor, field);
  keepUndoLevels(editor);
  undoInPlace(editor);
}

/** Before all that does something: whoever finds an event prevented leaves it alone. */
function refuse(editor: Editor): void {
  keepTitlesPlain(editor);
  dragObjects(editor);
  limitTableDialogs(editor);
  keepReadOnly(editor);
}

/** Before what writes at a click, as only now the caret stands where somebody expects it. */
function placeFocus(editor: Editor): void {
  keepFocus(editor);
  keepSelectedObject(editor);
  leaveFocusToWindows(editor);
  adaptToPhones(editor);
}

/** Each has keys of its own. */
function takeKeys(editor: Editor, field: RichTextField): void {
  deleteText(editor, field);
  keepSpaces(editor);
  handleEnter(editor, field);
  stayInParts(editor);
  goToEnds(editor);
  selectText(editor);
  guardOlderWidgets(editor, field);
}

/** The place is made when the command begins; while the component parses, the part around it is the whole text. */
function insert(editor: Editor): void {
  insertAtCaret(editor);
  insertIntoParts(editor);
  writeBelow(editor);
}

/** Each has commands of its own. Their text has a place already, also where an input method begins it. */
function changeLines(editor: Editor): void {
  colorListMarkers(editor);
  splitQuotes(editor);
  alignLooseText(editor);
}

/** The component forgets the editable parts of widgets that are drawn later. */
function keepReadOnly(editor: Editor): void {
  const refuse = (event: Event) => {
    if (editor.mode.isReadOnly()) event.preventDefault();
  };
  editor.on("init", () => editor.getBody().addEventListener("beforeinput", refuse, true));
}
