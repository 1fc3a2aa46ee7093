import { readableTextColor } from '../../base/colours';
import { shownTitle } from '../../model/board/shown-title';
import { customImageOnly, elementMediaKind, itemCover, titleInitials } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { useLocale } from '../../shell/language/locale';
import { ElementImage } from './element-image';
import { TileArt } from './tile-art';

interface FolderFaceProps {
  folderKey: string;
  /** In display order. */
  members: readonly ElementTreeItem[];
  color: string;
  /** "order" shows a cover, up to four members or initials; the other planes show up to nine members. */
  plane: string;
  className?: string;
  /** The title of the folder. */
  label?: string;
  cover?: string;
}

/** The preview on a folder's tile. The folder's name is below the tile. */
export function FolderFace(props: FolderFaceProps) {
  return props.plane === 'order' ? <OrderFolderFace {...props} /> : <FolderPreview {...props} />;
}

function OrderFolderFace({ folderKey, members, color, className = '', label = '', cover }: FolderFaceProps) {
  const { locale } = useLocale();
  const ownCover = customImageOnly(cover);
  const faces = members.slice(0, 4);
  return (
    <span
      className={`order-folder-face ${className}`}
      aria-hidden="true"
      data-folder-preview={folderKey}
      data-folder-face={ownCover ? 'cover' : faces.length > 0 ? 'members' : 'title'}
      data-folder-count={faces.length}
      style={{ backgroundColor: color }}
    >
      {ownCover ? (
        <ElementImage source={ownCover} loading="lazy" />
      ) : faces.length > 0 ? (
        faces.map((member) => <MemberFace key={member.key} member={member} />)
      ) : (
        <span className="order-folder-title-face" dir="auto">
          {titleInitials(label, locale)}
        </span>
      )}
    </span>
  );
}

function MemberFace({ member }: { member: ElementTreeItem }) {
  const { locale } = useLocale();
  const picture = customImageOnly(itemCover(member));
  return (
    <span className="order-folder-member-face" data-preview-item={member.key} dir={picture ? undefined : 'auto'}>
      {picture ? (
        <ElementImage source={picture} loading="lazy" />
      ) : (
        titleInitials(shownTitle(member.title, locale), locale)
      )}
    </span>
  );
}

function FolderPreview({ folderKey, members, color, plane, className = '', label = '' }: FolderFaceProps) {
  const { locale } = useLocale();
  const isEmpty = members.length === 0;
  return (
    <span
      className={`${isEmpty ? 'k-initials' : 'pws-folder-preview'} ${className}`}
      aria-hidden="true"
      dir={isEmpty ? 'auto' : undefined}
      data-folder-preview={folderKey}
      data-preview-size={members.length > 4 ? 'nine' : members.length === 1 ? 'one' : 'four'}
      style={{ backgroundColor: color, color: isEmpty ? readableTextColor(color, '#203f35') : undefined }}
    >
      {isEmpty && titleInitials(label, locale)}
      {members.slice(0, 9).map((member) => (
        <TileArt
          key={member.key}
          className="pws-miniature"
          data-preview-item={member.key}
          plane={plane}
          name={miniatureName(member)}
          source={itemCover(member)}
          folder={member.isCategory}
          lazy
        />
      ))}
    </span>
  );
}

function miniatureName(member: ElementTreeItem): string {
  if (member.isCategory) return 'folder';
  const kind = elementMediaKind(member);
  return kind === 'pdf' ? 'book' : kind;
}
