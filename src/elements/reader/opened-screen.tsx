import { useElementWays } from '../../opened';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { CoveringScreen } from '../../ui/overlay/covering-screen';
import type { MyElementsProps, PersonalReaderProps } from '../screen-props';
import { PersonalReader } from './personal-reader';

interface OpenedScreenProps extends PersonalReaderProps, Pick<MyElementsProps, 'onOpenMap' | 'onList'> {
  onEdit(ref: PersonalReaderProps['item']['ref'], isWork: boolean): void;
}

/** An opened element over the page, with what one can do with it. */
export function OpenedScreen({ onOpenMap, onList, onEdit, ...reader }: OpenedScreenProps) {
  const { root, entry, project, groupKey, onBack } = reader;
  const ways = useElementWays({ root, item: entry, project, onOpenMap, onOrder: onList, onEdit });
  return (
    <CoveringScreen plane="elements" className="pes-screen" onClose={onBack}>
      <PersonalReader {...reader} />
      {groupKey === undefined && ways && (
        <footer ref={keepClearOfNotices} className="k-ways">
          {ways}
        </footer>
      )}
    </CoveringScreen>
  );
}
