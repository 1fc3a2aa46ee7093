import { useState } from 'react';
import { localizedText } from '../../base/languages';
import type { BoardTreeEntry } from '../../model/board/tree';
import { useLocale } from '../../shell/language/locale';

/**
 * The element of a form, also after another window has deleted it: what was typed into its form stays in reach, and is
 * saved as a new element.
 */
export function useKnownElement<Entry extends Pick<BoardTreeEntry, 'node'>>(
  entry: Entry | undefined,
): Entry | undefined {
  const [known, setKnown] = useState(entry);
  if (entry && entry.node !== known?.node) setKnown(entry);
  return entry ?? known;
}

const GONE = localizedText(
  'Dieses Element wurde inzwischen gelöscht. Wenn du speicherst, entsteht es neu.',
  'This element has been deleted in the meantime. If you save, it will be created again.',
  'Cet élément a été supprimé entre-temps. Si tu enregistres, il est recréé.',
  'حُذف هذا العنصر في هذه الأثناء. إذا حفظت، فسيُنشأ من جديد.',
  'Bu öğe bu arada silindi. Kaydedersen yeniden oluşturulur.',
  'Este elemento se ha eliminado entretanto. Si guardas, se crea de nuevo.',
);

/** Says in a form that its element was deleted. */
export function GoneElement() {
  const { p } = useLocale();
  return (
    <p className="k-small" role="status">
      {p(GONE)}
    </p>
  );
}
