import type { LocalizedText } from '../../base/languages';
import { fillText } from '../../base/text';
import { useLocale } from '../../shell/language/locale';
import { offerUndo } from '../../ui/notices/offer-undo';
import type { Step } from '../../ui/project-access';

/** The function that tells what was done to a program, with a button to undo it. It returns one that closes the notice. */
export function useDone() {
  const { p } = useLocale();
  return (text: LocalizedText, name: string, step: Step | undefined) => offerUndo(fillText(p(text), { name }), step);
}
