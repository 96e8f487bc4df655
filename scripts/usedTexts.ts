/**
 * Which texts the code asks for. A key that is put together, such as `feed.type.${type}`, stands for several: the types
 * of its parts tell which, and what a function's parameter can be, its calls.
 */
import { join } from "node:path";
import {
  type ArrowFunction,
  type CallExpression,
  type Expression,
  type FunctionDeclaration,
  type FunctionExpression,
  type Node,
  type SourceFile,
  SyntaxKind,
} from "typescript/ast";
import {
  isArrowFunction,
  isBinaryExpression,
  isBlock,
  isCallExpression,
  isConditionalExpression,
  isFunctionDeclaration,
  isFunctionExpression,
  isSourceFile,
  isStringLiteral,
  isTemplateExpression,
  isVariableDeclaration,
} from "typescript/ast/is";
import { API, type Checker, isLiteralType, isUnionType, type Type } from "typescript/sync";

const root = join(import.meta.dirname, "..");
/**
 * It is matched against the callee's source text as a whole, so `t(...)` counts while `text(...)`
 * or `foo.t(...)` does not.
 */
const getText = /^(i18n\.get|getI18nAdapter\(\)\.get|countedText|t)$/;

/** Each key with the file that asks for it. Left out is what only the running app knows, and what may have no text. */
export function* usedTexts(): Generator<[key: string, file: string]> {
  // Both are closed when the generator ends, also when the caller stops reading early.
  using api = new API();
  using snapshot = api.createSnapshot({ openProjects: [join(root, "tsconfig.json")] });
  for (const { program, checker } of snapshot.getProjects()) {
    for (const name of program.getSourceFileNames()) {
      // Tests and kits may name keys that the app itself does not ask for.
      if (!name.startsWith(join(root, "src")) || /\.(test|kit)\.tsx?$/.test(name)) continue;
      const file = program.getSourceFile(name);
      if (!file || !/i18n|useTranslate/.test(file.text)) continue;
      for (const key of new KeyReader(file, checker).keys()) yield [key, name.slice(root.length + 1)];
    }
  }
}

/**
 * Holds every call of one file before any key is read, because a key that depends on a parameter
 * is looked up in calls that may stand further down.
 */
class KeyReader {
  readonly #calls: CallExpression[] = [];

  constructor(
    readonly file: SourceFile,
    readonly checker: Checker,
  ) {
    // Goes on below a call that it has found, since arguments can contain further calls.
    const collect = (node: Node): void => {
      if (isCallExpression(node)) this.#calls.push(node);
      node.forEachChild(collect);
    };
    collect(file);
  }

  keys(): string[] {
    return this.#calls.flatMap(({ expression, arguments: [key, _values, fallback] }) => {
      const called = expression.getText(this.file);
      if (!key || !getText.test(called)) return [];
      // A computed key with a fallback may lack a text by design, so it is left out. A literal key
      // is reported in spite of its fallback.
      const mayLack = fallback && called === "i18n.get" && !isStringLiteral(key);
      return (!mayLack && this.#valuesOf(key)) || [];
    });
  }

  /** Nothing where it can be any text. */
  #valuesOf(node: Expression): string[] | undefined {
    if (isConditionalExpression(node)) return this.#either(node.whenTrue, node.whenFalse);
    if (isBinaryExpression(node) && node.operatorToken.kind === SyntaxKind.QuestionQuestionToken) {
      return this.#either(node.left, node.right);
    }
    // Anything but a template is first looked up as a parameter, then read from its type. Dropping
    // null and undefined lets an optional `"a" | "b"` still give both texts.
    if (!isTemplateExpression(node)) {
      return (
        this.#argumentsFor(node) ?? literalsOf(this.checker.getTypeAtLocation(node).getNonNullableType())
      );
    }
    // Each part multiplies the texts so far: with `type` being "post" or "event",
    // `feed.type.${type}.title` starts as "feed.type." and becomes "feed.type.post.title" and
    // "feed.type.event.title". One part without known values makes the whole key unknown, and no
    // later part can bring it back.
    let texts: string[] | undefined = [node.head.text];
    for (const { expression, literal } of node.templateSpans) {
      const values = this.#valuesOf(expression);
      texts = values && texts?.flatMap((text) => values.map((value) => text + value + literal.text));
    }
    return texts;
  }

  /**
   * One branch that can be any text spoils the whole, as a partial list would pass for a complete
   * one.
   */
  #either(...nodes: Expression[]): string[] | undefined {
    const values = nodes.map((node) => this.#valuesOf(node));
    return values.every((list) => list !== undefined) ? values.flat() : undefined;
  }

  /** What the function around is called with, when the node is one of its parameters. */
  #argumentsFor(node: Expression): string[] | undefined {
    // Names are compared as source text. A quoted string or a path such as `props.type` equals no
    // plain parameter name and is left to the types.
    const textOf = (part?: Node) => part?.getText(this.file);
    const takes = ({ parameters }: FunctionExpression | ArrowFunction | FunctionDeclaration) =>
      parameters.findIndex(({ name }) => textOf(name) === textOf(node));
    // The innermost function with such a parameter wins, as it hides those of the same name
    // further out.
    const owner = closest(node, (around) => isPlainFunction(around) && takes(around) >= 0);
    if (!owner || !isPlainFunction(owner)) return undefined;
    // An arrow function or function expression is called by the name of its variable. One that is
    // passed on directly, such as a callback, has no name to search for.
    const declaration = isFunctionDeclaration(owner) ? owner : owner.parent;
    if (!isFunctionDeclaration(declaration) && !isVariableDeclaration(declaration)) return undefined;
    // Several functions may have a helper of the same name.
    const scope = closest(declaration.parent, (around) => isBlock(around) || isSourceFile(around));
    // With `const label = (type) => t(type)` and the calls `label("a")` and `label("b")`, this
    // finds the two arguments, and `#either` gives "a" and "b". Calls that omit the argument are
    // passed over. If none is left, the answer is undefined, so that the parameter's type decides.
    const given = this.#calls
      .filter(
        (call) =>
          textOf(call.expression) === textOf(declaration.name) && closest(call, (around) => around === scope),
      )
      .map((call) => call.arguments[takes(owner)])
      .filter((argument) => argument !== undefined);
    return given.length > 0 ? this.#either(...given) : undefined;
  }
}

const isPlainFunction = (node: Node) =>
  isArrowFunction(node) || isFunctionExpression(node) || isFunctionDeclaration(node);

/**
 * The search begins with the node itself and gives undefined when it runs out of parents.
 */
function closest(node: Node, isMeant: (node: Node) => unknown): Node | undefined {
  let around: Node | undefined = node;
  while (around && !isMeant(around)) around = around.parent;
  return around;
}

/**
 * `"a" | "b"` gives both values, while plain `string`, or a union with one member that is no
 * literal, gives undefined.
 */
function literalsOf(type: Type): string[] | undefined {
  const types = isUnionType(type) ? type.getTypes() : [type];
  const literals = types.filter(isLiteralType);
  return literals.length === types.length ? literals.map(({ value }) => String(value)) : undefined;
}
