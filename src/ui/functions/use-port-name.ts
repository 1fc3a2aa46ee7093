import { ownValue } from '../../base/lookup';
import { useLocale } from '../../shell/language/locale';
import { FUNCTION_TILE_TEXTS } from './texts';

const NAMED = { out: FUNCTION_TILE_TEXTS.out, yes: FUNCTION_TILE_TEXTS.yes, no: FUNCTION_TILE_TEXTS.no };

/** Names the outputs of blocks as people read them. */
export function usePortName(): (port: string) => string {
  const { p } = useLocale();
  return (port) => {
    const text = ownValue(NAMED, port);
    return text ? p(text) : port;
  };
}
