import { localizedText } from '../../../base/languages';
import { pageItemKey } from '../../../model/map/map-grid';
import { openWebsite as openPage } from '../../../ui/links/open-website';
import type { MapItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';
import { say } from '../say';

const NEEDS_APP = localizedText(
  'Diese Website benötigt die Android-App für die interne Vollbildansicht.',
  'This website needs the Android app for internal fullscreen viewing.',
  'Ce site a besoin de l’application Android pour l’affichage plein écran intégré.',
  'يحتاج هذا الموقع إلى تطبيق أندرويد للعرض الداخلي بملء الشاشة.',
  'Bu site, dahili tam ekran görünüm için Android uygulamasını gerektirir.',
  'Este sitio necesita la aplicación de Android para verse a pantalla completa.',
);

/** Opens a web site out of the tile that stands for it. */
export async function openWebsite({ elements: { tiles } }: MapHandle, url: string, item?: MapItem): Promise<void> {
  const box = item && tiles.get(pageItemKey(item))?.getBoundingClientRect();
  const sourceBox = box && { x: box.x, y: box.y, width: box.width, height: box.height };
  if (!(await openPage(url, { sourceId: item?.id, sourceBox }))) say(NEEDS_APP);
}
