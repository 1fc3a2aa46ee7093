import { localizedText, textForLocale } from '../../../base/languages';
import { fillText, isolated } from '../../../base/text';
import { shownTitle } from '../../../model/board/shown-title';
import type { BrokenProject } from '../../../model/store/types';
import { saveJson } from '../../../shell/files/save-file';
import { pageLocale } from '../../../shell/language/page-locale';
import { removeDamagedChanges } from '../../../shell/projects';
import { readStoredText, writeStoredText } from '../../../shell/stored';
import { showNotice } from '../../../ui/notices/notices';
import { notify } from '../notify';
import { SAVE_AS_FILE } from '../saving/save-notices';

const DAMAGED_PROJECTS = localizedText(
  'Nicht alle Projekte lassen sich öffnen. Beschädigt: {names}',
  'Not all projects can be opened. Damaged: {names}',
  'Tous les projets ne s’ouvrent pas. Endommagés : {names}',
  'لا يمكن فتح كل المشاريع. التالفة: {names}',
  'Projelerin hepsi açılamıyor. Hasarlı: {names}',
  'No se pueden abrir todos los proyectos. Dañados: {names}',
);

const HELP = localizedText(
  'Sie bleiben unverändert auf diesem Gerät. Als Datei gesichert lassen sie sich vielleicht noch retten.',
  'They stay on this device as they are. Saved as a file, they may still be rescued.',
  'Ils restent tels quels sur cet appareil. Enregistrés dans un fichier, ils pourront peut-être être récupérés.',
  'تبقى على هذا الجهاز كما هي. إذا حُفظت في ملف فقد يمكن إنقاذها.',
  'Bu cihazda oldukları gibi kalırlar. Dosya olarak kaydedilirse belki kurtarılabilirler.',
  'Siguen intactos en este dispositivo. Guardados como archivo, quizá se puedan recuperar.',
);

const LOST_CHANGES = localizedText(
  'Nicht alle Änderungen ließen sich öffnen. Betroffen: {names}',
  'Not all changes could be opened. Affected: {names}',
  'Certains changements n’ont pas pu être ouverts. Concernés : {names}',
  'تعذّر فتح بعض التغييرات. المتأثرة: {names}',
  'Bazı değişiklikler açılamadı. Etkilenen: {names}',
  'No se pudieron abrir algunos cambios. Afectados: {names}',
);

/** Under this key stands which version of a damaged project the person has saved as a file. */
const savedKey = ({ from, id }: BrokenProject): string => `korvo_damage_saved:${from}:${id}`;
const versionOf = ({ row }: BrokenProject): string => row?.updatedAt ?? '';

/**
 * Tells about damaged projects until the person has saved what is left of them. They aren't changed, since only the person
 * can decide about them.
 */
export function offerBroken(found: readonly BrokenProject[]): void {
  const broken = found.filter((project) => readStoredText(savedKey(project)) !== versionOf(project));
  if (broken.length === 0) return;
  const locale = pageLocale();
  const changes = broken.filter(({ from }) => from === 'versions');
  const projects = broken.filter(({ from }) => from !== 'versions');
  const [text, named] = projects.length > 0 ? [DAMAGED_PROJECTS, projects] : [LOST_CHANGES, changes];
  const titles = new Set(named.map(({ title }) => shownTitle(title, locale)));
  const names = new Intl.ListFormat(locale, { type: 'unit' }).format([...titles].map(isolated));
  const save = async () => {
    await saveJson(broken, 'Korvo Ruv.json');
    await removeDamagedChanges(changes);
    for (const project of projects) writeStoredText(savedKey(project), versionOf(project));
  };
  showNotice({
    text: fillText(textForLocale(text, locale), { names }),
    more: textForLocale(HELP, locale),
    action: { label: textForLocale(SAVE_AS_FILE, locale), run: () => void save().catch(() => notify('error')) },
  });
}
