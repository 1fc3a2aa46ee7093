import { type ReactNode, useState } from 'react';
import type { LocalizedText } from '../../base/languages';
import { TOOL_LABELS } from '../../content/workshop/tool-labels';
import { useLocale } from '../../shell/language/locale';

export type ToolMessage = { text: LocalizedText; isWrong?: boolean } | undefined;

/** The message below a tool's buttons. A change in the form clears it. */
export function useToolMessage() {
  const [message, setMessage] = useState<ToolMessage>();
  return {
    message,
    setMessage,
    clear: () => setMessage(undefined),
    /** Runs a callback of the map, which throws when nothing was written. */
    save(write: () => unknown, done: LocalizedText = TOOL_LABELS.collected): void {
      try {
        write();
        setMessage({ text: done });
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
  message: ToolMessage;
  /** Further buttons. */
  children?: ReactNode;
}

export function ToolActions({ onSave, saveLabel = TOOL_LABELS.collect, canSave, message, children }: ToolActionsProps) {
  const { p } = useLocale();
  return (
    <>
      <div className="vx-tool-actions">
        {onSave && (
          <button type="button" className="k-button main vx-tool-primary" disabled={!canSave} onClick={onSave}>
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
