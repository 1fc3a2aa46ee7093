import { listProfileItems } from '../../../../model/map/profile-items';
import { lazyScreen } from '../../../../ui/lazy-screen';
import { nodeItem } from '../../../items/node-item';
import type { LineReelCard, LineView } from '../../reel-card';
import { lineNodeCard } from '../line-node-card';

const ProfileCard = lazyScreen(() => import('./profile-card').then((module) => module.ProfileCard));

/** The person: what the profile is for, then what it shows. */
export function profileCards({ item, source: { root, board } }: LineView): readonly LineReelCard[] {
  const shown = listProfileItems(root).map((entry) => lineNodeCard(nodeItem(entry.node, entry.board, board.id)));
  return [{ key: 'profile-manage', itemId: item.id, title: item.title, draw: () => <ProfileCard /> }, ...shown];
}
