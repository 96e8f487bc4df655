/** Action sheet and confirmation for code that waits for an answer instead of rendering components. */
import type { ReactNode } from "react";
import type { ActionSheetOptions, ConfirmOptions } from "../../core/adapters/runtime";
import { renderInto, unmountSafely } from "../dom/renderToFragment";
import { ConfirmDialog } from "../modal/ConfirmDialog";
import { TopLayer } from "../modal/TopLayer";
import { KitThemeProvider } from "../theme/ThemeStore";
import { ActionSheet } from "./ActionSheet";

/** Answers the function that takes the sheet away; whoever still waits then gets null. */
export function showActionSheet(
  options: ActionSheetOptions,
  onFinish: (result: unknown) => void,
): () => void {
  const remove = mount(
    <TopLayer>
      <KitThemeProvider>
        <ActionSheet {...options} onClose={() => remove()} onFinish={onFinish} />
      </KitThemeProvider>
    </TopLayer>,
  );
  return () => {
    remove();
    onFinish(null);
  };
}

/** Answers the function that takes the question away; whoever still waits then gets false. */
export function showConfirm(options: ConfirmOptions, onFinish: (isConfirmed: boolean) => void): () => void {
  const finish = (isConfirmed: boolean) => {
    remove();
    onFinish(isConfirmed);
  };
  const remove = mount(
    <KitThemeProvider>
      <ConfirmDialog
        {...options}
        description={options.message}
        isShown
        onSubmit={() => finish(true)}
        onClose={() => finish(false)}
      />
    </KitThemeProvider>,
  );
  return () => finish(false);
}

function mount(component: ReactNode): () => void {
  const host = document.createElement("div");
  renderInto(host, component);
  return () => void unmountSafely(host);
}
