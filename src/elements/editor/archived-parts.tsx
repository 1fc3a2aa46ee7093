import { joinWords, localizedText } from '../../base/languages';
import { shownName } from '../../model/edit/naming';
import { archivedParts } from '../../model/packages/export-package';
import { useLocale } from '../../shell/language/locale';
import { type OpenWork, useEditor } from './editor-context';

/** Followed by the names of these parts. */
const ARCHIVED = localizedText(
  'Andere bekommen auch diese Teile aus deinem Archiv:',
  'Others also get these parts from your archive:',
  'Les autres reçoivent aussi ces parties de tes archives :',
  'يحصل الآخرون أيضًا على هذه الأجزاء من أرشيفك:',
  'Başkaları arşivindeki şu parçaları da alır:',
  'Los demás reciben también estas partes de tus archivados:',
);

/** Stands beside the ways in which a work gets to other people: what is in the archive is private otherwise. */
export function ArchivedParts({ work }: { work: OpenWork }) {
  const { root } = useEditor();
  const { p, locale } = useLocale();
  const names = archivedParts(root, work.ref).map(({ node, board }) => shownName(node, board, locale));
  if (names.length === 0) return null;
  return (
    <p>
      {p(ARCHIVED)} <b>{joinWords(names, locale)}</b>
    </p>
  );
}
