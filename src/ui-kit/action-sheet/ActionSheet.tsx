/** Offers a few actions at the bottom of the screen. */
import styled from "@emotion/styled";
import { type KeyboardEvent, type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { ActionSheetOptions } from "../../core/adapters/runtime";
import { enterLayer } from "../../core/page/openLayers";
import { AccessibilityHelper } from "../focus/AccessibilityHelper";
import { safeAreaInsets } from "../theme/ColorPalette";
import { tokens } from "../theme/tokens";
import { Transition, TransitionState } from "./Transition";

const { color, font, motion, space } = tokens;
const fadeDuration = 100;

export interface ActionSheetProps extends ActionSheetOptions {
  /** The sheet has faded away. */
  onClose: () => void;
  /** Receives the chosen action's result, which may still be on its way, or null. */
  onFinish: (result: unknown) => void;
}

export function ActionSheet({ title, actions, onClose, onFinish }: ActionSheetProps): ReactNode {
  const t = useTranslate();
  const [isVisible, setVisible] = useState(false);
  const isChosen = useRef(false);
  const sheet = useRef<HTMLDivElement>(null);

  useEffect(() => {
    if (!sheet.current) return undefined;
    const frame = requestAnimationFrame(() => setVisible(true));
    const opener = document.activeElement as HTMLElement | null;
    const trap = AccessibilityHelper.trapFocus(sheet.current);
    sheet.current.focus();
    return () => {
      cancelAnimationFrame(frame);
      AccessibilityHelper.untrapFocus(trap);
      // What the action has opened may hold the focus by now.
      if (document.activeElement === document.body) opener?.focus?.({ preventScroll: true });
    };
  }, []);

  /** Once, however often someone presses while the sheet fades. */
  const choose = (action: () => unknown) => {
    if (isChosen.current) return;
    isChosen.current = true;
    // What an action opens (a share sheet, say) is only allowed as a direct answer to the click.
    const result = run(action);
    setVisible(false);
    setTimeout(onClose, fadeDuration);
    onFinish(result);
  };
  const cancel = () => choose(() => null);
  const leave = useEffectEvent(cancel);
  useEffect(() => enterLayer(() => leave()), []);
  const cancelByKey = (event: KeyboardEvent) => event.key === "Escape" && cancel();

  return (
    <Transition id={isVisible || null} animate="inOut" duration={fadeDuration}>
      {(_, state) => (
        <Layer style={{ opacity: state === TransitionState.Exited ? 0 : 1 }} onKeyDown={cancelByKey}>
          <Backdrop data-testid="actionsheet-backdrop" onClick={cancel} />
          <Sheet ref={sheet} role="dialog" aria-modal="true" aria-label={title} tabIndex={0}>
            {actions.map((action, index) => (
              <button key={index} type="button" onClick={() => choose(action.action)}>
                {action.title}
              </button>
            ))}
            <button type="button" className="cancel" onClick={cancel}>
              {t("cancel")}
            </button>
          </Sheet>
          {/* Takes the focus that leaves the sheet at its end, which would else leave the page unnoticed. */}
          <span tabIndex={0} />
        </Layer>
      )}
    </Transition>
  );
}

/** Runs at once; whatever goes wrong is a part of the result. */
async function run(action: () => unknown): Promise<unknown> {
  return action();
}

const Layer = styled.div`
  position: fixed;
  inset: 0;
  z-index: ${({ theme }) => theme.zIndex?.dialog ?? tokens.zIndex.dialog};
  transition: opacity ${fadeDuration}ms linear;
`;

const Backdrop = styled.div`
  position: absolute;
  inset: 0;
  background: ${color.backdrop};
`;

const Sheet = styled.div`
  position: absolute;
  inset: auto 0 0;
  max-height: 80%;
  padding-bottom: ${safeAreaInsets.bottom};
  overflow-y: auto;
  border-radius: 4px 4px 0 0;
  background: #fff;
  box-shadow: ${tokens.shadow.high};

  /* The ring is for its buttons, whose sides lie at the edges of the screen. */
  &&:focus {
    outline: 0;
    box-shadow: ${tokens.shadow.high};
  }

  && button:focus-visible {
    outline-offset: -3px;
  }

  button {
    display: block;
    width: 100%;
    min-height: 56px;
    padding: ${space[3]} ${space[4]};
    font: ${font.body};
    text-align: center;
    color: ${color.text};
    transition: background-color ${motion.fast};
  }

  .cancel {
    border-top: 1px solid ${color.hairline};
    font: ${font.bodyStrong};
    color: ${color.accent};
  }

  ${tokens.media.hover} {
    button:hover {
      background: ${color.surfaceHover};
    }
  }

  button:active {
    background: ${color.surfacePressed};
  }
`;
