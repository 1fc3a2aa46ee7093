import { type ReactNode, useContext, useRef, useState } from 'react';
import type { LocalizedText } from '../../base/languages';
import { TOOL_LABELS } from '../../content/workshop/tool-labels';
import type { BoardDocument } from '../../model/board/types';
import { findElement } from '../../model/edit/element-index';
import { followRefs } from '../../model/element/kept-refs';
import { useLocale } from '../../shell/language/locale';
import { type KeptResult, ToolProject } from './tool-project';

interface ToolMessage {
  text: LocalizedText;
  isWrong?: boolean;
  /** Whether the message is still true of the project: an undo may have taken back what it tells. */
  isTrueOf?(root: BoardDocument): boolean;
}

/** The message below a tool's buttons. A change in the form clears it. */
export function useToolMessage() {
  const root = useContext(ToolProject);
  const [message, setMessage] = useState<ToolMessage>();
  const isOutdated = root && message?.isTrueOf?.(root) === false;
  /** The message that follows when its element is stored, unless the form has changed meanwhile. */
  const next = useRef<ToolMessage>(undefined);
  const tellStored = (kept: KeptResult | undefined, stored: ToolMessage): void => {
    next.current = stored;
    const tell = () => next.current === stored && setMessage(stored);
    void Promise.resolve(kept?.stored).then(tell, () => {});
  };
  return {
    message: isOutdated ? undefined : message,
    setMessage,
    tellStored,
    clear(): void {
      next.current = undefined;
      setMessage(undefined);
    },
    /** Runs a callback of the map, which throws when nothing was written. */
    save(write: () => KeptResult | undefined, done: LocalizedText = TOOL_LABELS.collected): void {
      try {
        const element = write();
        tellStored(element, {
          text: done,
          isTrueOf: (project) => !element || !!findElement(project, followRefs(project, element)),
        });
      } catch {
        setMessage({ text: TOOL_LABELS.failed, isWrong: true });
      }
    },
  };
}

interface ToolActionsProps {
  /** Saves the result as an element. Without it the tool only shows. */
  onSave?: () => void;
  saveLabel?: LocalizedText;
  canSave: boolean;
  message: ToolMessage | undefined;
  /** Further buttons. */
  children?: ReactNode;
}

export function ToolActions({ onSave, saveLabel = TOOL_LABELS.collect, canSave, message, children }: ToolActionsProps) {
  const { p } = useLocale();
  return (
    <>
      <div className="vx-tool-actions">
        {onSave && (
          <button
            type="button"
            className="k-button main vx-tool-primary"
            disabled={!canSave}
            data-once
            onClick={onSave}
          >
            {p(saveLabel)}
          </button>
        )}
        {children}
      </div>
      <p
        className="vx-tool-message"
        role={message?.isWrong ? 'alert' : 'status'}
        data-wrong={message?.isWrong || undefined}
      >
        {message && p(message.text)}
      </p>
    </>
  );
}
