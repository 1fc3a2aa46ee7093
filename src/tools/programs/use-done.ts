import type { LocalizedText } from '../../base/languages';
import { fillText } from '../../base/text';
import { useLocale } from '../../shell/language/locale';
import { offerUndo } from '../../ui/notices/offer-undo';
import type { ProjectAccessWithUndo } from '../../ui/project-access';

/** Shows what was changed in a program, with a button to undo it. Returns a function that closes the notice. */
export function useDone({ onUndo }: ProjectAccessWithUndo) {
  const { p } = useLocale();
  return (text: LocalizedText, name: string) => offerUndo(fillText(p(text), { name }), onUndo);
}
