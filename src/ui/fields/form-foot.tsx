import { type ReactNode, useRef } from 'react';
import { WORDS } from '../../content/texts/words';
import { useLocale } from '../../shell/language/locale';
import type { NoticeAction } from '../notices/notices';
import { offerTyped, type TypedAgain } from './offer-typed';

interface FormFootProps {
  /** The one action. */
  save: ReactNode;
  /** Gives up what was typed. It's the only way out that a form shows: sheets with a form have no cross. */
  onBack(): void;
  /** For forms with longer texts, which somebody may miss. */
  again?: TypedAgain;
  /** In place of "Abbrechen". */
  back?: ReactNode;
  /** What screen readers call the buttons, where that says more. */
  saveLabel?: string;
  backLabel?: string;
  /** It can't be pressed, such as while the form is being saved. */
  isOff?: boolean;
  /** Why it wasn't saved, unless that is said at a field. */
  trouble?: string;
  /** Leads to what helps against that. */
  help?: NoticeAction;
}

/** The end of every small form, which has the class `k-form`. */
export function FormFoot(props: FormFootProps) {
  const { save, onBack, again, back, saveLabel, backLabel, isOff, trouble, help } = props;
  const { p } = useLocale();
  const saveButton = useRef<HTMLButtonElement>(null);
  return (
    <>
      {trouble && (
        <p className="k-wrong" role="alert">
          {trouble}
        </p>
      )}
      {trouble && help && (
        <button
          type="button"
          className="k-button quiet"
          onClick={() => {
            // The focus returns here from what opens now, and the pressed button may be gone by then.
            saveButton.current!.focus();
            help.run();
          }}
        >
          {help.label}
        </button>
      )}
      <footer>
        <button
          type="button"
          className="k-button"
          aria-label={backLabel}
          onClick={({ currentTarget }) => {
            if (again) offerTyped(again);
            // Not by the type "reset": the form may be gone before the browser comes to that.
            currentTarget.form!.reset();
            onBack();
          }}
        >
          {back ?? p(WORDS.cancel)}
        </button>
        <button ref={saveButton} type="submit" className="k-button main" aria-label={saveLabel} disabled={isOff}>
          {save}
        </button>
      </footer>
    </>
  );
}
