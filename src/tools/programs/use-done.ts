import type { LocalizedText } from '../../base/languages';
import { fillText } from '../../base/text';
import { useLocale } from '../../shell/language/locale';
import { offerUndo } from '../../ui/notices/offer-undo';
import type { ProjectAccessWithUndo } from '../../ui/project-access';

/** The function that tells what was done to a program, with a button to undo it. It returns one that closes the notice. */
export function useDone({ onUndo }: ProjectAccessWithUndo) {
  const { p } = useLocale();
  return (text: LocalizedText, name: string) => offerUndo(fillText(p(text), { name }), onUndo);
}
