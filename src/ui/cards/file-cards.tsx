import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { studioLabel } from '../../content/texts/studio-labels';
import { savedName } from '../../model/board/files/named-files';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { readInWorker } from '../../shell/files/read-in-worker';
import { saveBlob } from '../../shell/files/save-file';
import { Icon } from '../icons/icon';
import { useTask } from '../use-task';
import { cardControl } from './card-control';
import type { NodeCardProps } from './card-props';

export function FileCard({ node, board, locale }: NodeCardProps) {
  const { isBusy, hasFailed, run } = useTask();
  return (
    <div className="vx-card-content" dir="auto">
      <Icon name="note" size={32} />
      <b>{node.text}</b>
      <button
        type="button"
        className="k-button quiet"
        dir="auto"
        disabled={isBusy}
        {...cardControl}
        onClick={() => run(() => saveNodeFile(node, board))}
      >
        {studioLabel('download', locale)} <span data-turn>↗</span>
      </button>
      {/* The region is always rendered, so that screen readers announce text added to it. */}
      <small role="alert">{hasFailed && studioLabel('error', locale)}</small>
    </div>
  );
}

async function saveNodeFile({ assetId, text }: BoardNode, { assets }: BoardDocument): Promise<void> {
  const asset = ownValue(assets, assetId) ?? refuse('media');
  await saveBlob(await readInWorker({ source: asset.src }), savedName(text, asset.name));
}

/** Shown for a picture, recording or file that is missing on the board. */
export function MissingFileCard({ node }: NodeCardProps) {
  return (
    <div className="vx-card-content" dir="auto">
      <Icon name="image" size={32} />
      <b>{node.text}</b>
    </div>
  );
}
