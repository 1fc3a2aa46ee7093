import { DESK_LABELS } from '../../content/texts/desk-labels';
import { useLocale } from '../../shell/language/locale';

type DeskLabel = keyof typeof DESK_LABELS;

/** Returns a function that translates the desk's German texts. */
export function useDeskLabels(): (german: DeskLabel) => string {
  const { p } = useLocale();
  return (german) => p(DESK_LABELS[german]);
}
