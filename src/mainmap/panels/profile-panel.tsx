import { localizedText } from '../../base/languages';
import { fillText } from '../../base/text';
import { MAP_LABELS } from '../../content/texts/map-labels';
import type { BoardTreeEntry } from '../../model/board/tree';
import { renameProfile } from '../../model/categories/own-map';
import { shownName } from '../../model/edit/naming';
import { pictureFile } from '../../model/files/board-asset';
import { listMediaNodes, listProfileItems, showOnProfile } from '../../model/map/profile-items';
import { elementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { PanelField } from '../../ui/fields/panel-field';
import { TextArea, TextInput } from '../../ui/fields/text-input';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { CheckButton } from '../../ui/pieces/check-button';
import { Empty } from '../../ui/pieces/empty';
import { LongList } from '../../ui/pieces/long-list';
import { Row } from '../../ui/pieces/row';
import { ElementImage } from '../../ui/tiles/element-image';
import { patchRootMainmap } from '../operations/settings';
import { useMap, useMapState } from '../state/map-context';

const TEXTS = {
  about: localizedText('Über mich', 'About me', 'À propos de moi', 'نبذة عني', 'Hakkımda', 'Sobre mí'),
  show: localizedText(
    'Auf dem Profil zeigen: {name}',
    'Show on the profile: {name}',
    'Montrer sur le profil : {name}',
    'اعرض في الملف الشخصي: {name}',
    'Profilde göster: {name}',
    'Mostrar en el perfil: {name}',
  ),
  selected: localizedText(
    'Angehakte Bilder, Videos und PDFs erscheinen auf deinem Profil.',
    'Ticked pictures, videos and PDFs appear on your profile.',
    'Les images, vidéos et PDF cochés apparaissent sur ton profil.',
    'تظهر الصور ومقاطع الفيديو وملفات PDF المحددة في ملفك الشخصي.',
    'İşaretli resimler, videolar ve PDF’ler profilinde görünür.',
    'Las imágenes, vídeos y PDF marcados aparecen en tu perfil.',
  ),
  nothing: localizedText(
    'Bilder, Videos und PDFs aus deinen Ordnungen kannst du hier für dein Profil auswählen.',
    'Here you can choose pictures, videos and PDFs from your orders for your profile.',
    'Tu peux choisir ici des images, vidéos et PDF de tes ordres pour ton profil.',
    'يمكنك هنا اختيار صور ومقاطع فيديو وملفات PDF من ترتيباتك لملفك الشخصي.',
    'Düzenlerindeki resim, video ve PDF’leri profilin için buradan seçebilirsin.',
    'Aquí puedes elegir imágenes, vídeos y PDF de tus órdenes para tu perfil.',
  ),
};

/** Who the person is, and which of their media others may see. Every board shows the same profile: that of the project. */
export function ProfilePanel() {
  const map = useMap();
  const { p } = useLocale();
  const root = useMapState((_state, { rootBoard }) => rootBoard);
  const ownName = useMapState((_state, { board }) => board.mainmap?.profileName);
  const { profileName, profileBio = '' } = root.mainmap ?? {};
  const media = listMediaNodes(root);
  const chosen = new Set(listProfileItems(root).map(({ node }) => node));
  const choose = ({ node, board }: BoardTreeEntry, isChosen: boolean) =>
    changeProject(map.host(), (now) => showOnProfile(now, { boardId: board.id, nodeId: node.id }, isChosen));
  return (
    <>
      <PanelField label={p(MAP_LABELS.name)}>
        <TextInput
          maxLength={120}
          value={profileName || ownName || 'Me'}
          onChange={(name) => changeProject(map.host(), (now) => renameProfile(now, name.trim()))}
        />
      </PanelField>
      <PanelField label={p(TEXTS.about)}>
        <TextArea
          rows={4}
          maxLength={4000}
          value={profileBio}
          onChange={(bio) => patchRootMainmap(map, { profileBio: bio })}
        />
      </PanelField>
      {media.length === 0 ? (
        <Empty motif="image">{p(TEXTS.nothing)}</Empty>
      ) : (
        <>
          <p className="k-small">{p(TEXTS.selected)}</p>
          <LongList className="k-list" items={media}>
            {(entry) => (
              <MediaRow
                key={elementKey({ boardId: entry.board.id, nodeId: entry.node.id })}
                entry={entry}
                isChosen={chosen.has(entry.node)}
                onChoose={(isChosen) => choose(entry, isChosen)}
              />
            )}
          </LongList>
        </>
      )}
    </>
  );
}

interface MediaRowProps {
  entry: BoardTreeEntry;
  isChosen: boolean;
  onChoose(isChosen: boolean): void;
}

function MediaRow({ entry: { node, board }, isChosen, onChoose }: MediaRowProps) {
  const { p, locale } = useLocale();
  const name = shownName(node, board, locale);
  const isVideo = node.kind === 'video' || node.elementPresentation?.studio?.type === 'video';
  const picture = pictureFile(node, board);
  return (
    <Row
      title={name}
      note={isVideo ? 'Video' : node.kind === 'image' ? undefined : 'PDF'}
      start={
        <span className="k-art" data-tile-art={picture ? 'cover' : 'system'}>
          {picture ? <ElementImage source={picture} /> : <MotifIcon name={isVideo ? 'video' : 'document'} />}
        </span>
      }
      end={<CheckButton label={fillText(p(TEXTS.show), { name })} checked={isChosen} onChange={onChoose} />}
    />
  );
}
