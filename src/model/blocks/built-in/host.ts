import { refuse } from '../../../base/refuse';
import type { PlainValue } from '../../graph/operation';
import type { BlockBehaviour, BlockBehaviours, BlockContext, BlockDefinition, BlockResult } from '../block';

const hostBlock = (host: NonNullable<BlockDefinition['host']>, symbol: string): BlockBehaviour => ({
  symbol,
  fields: [],
  manual: true,
  host,
  run: handOn,
});

/** The page has done the work before the run; its result is validated with the whole operation. */
function handOn(_: unknown, { hostResult }: BlockContext): BlockResult {
  return { out: hostResult === undefined ? refuse('host-action') : (hostResult as PlainValue) };
}

export const HOST_BLOCKS = {
  camera: hostBlock('camera', '◩'),
  microphone: hostBlock('microphone', '♪'),
  export: hostBlock('export', '↗'),
  share: hostBlock('share', '↗'),
} satisfies BlockBehaviours;
