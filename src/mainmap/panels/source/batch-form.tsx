import { type FormEvent, type ReactNode, useState } from 'react';
import { errorCode } from '../../../base/refuse';
import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import { parseUrlBatch, type WebsiteReading, wrongLine } from '../../../model/public-map/website-reading';
import { useLocale } from '../../../shell/language/locale';
import { useKeptState } from '../../../ui/fields/use-kept-state';
import { Fold } from '../../../ui/pieces/fold';
import { SOURCE_TEXTS } from './source-texts';
import { WrongAddress } from './wrong-address';

/** Adds one element for each line with an address, without a preview. */
export function BatchForm({ onBatch }: { onBatch(readings: readonly WebsiteReading[]): void }) {
  const { p } = useLocale();
  const [text, setText] = useKeptState('addresses', '');
  const [trouble, setTrouble] = useState<ReactNode>();
  const submit = (event: FormEvent) => {
    event.preventDefault();
    setTrouble(undefined);
    let readings: readonly WebsiteReading[];
    try {
      readings = parseUrlBatch(text);
    } catch (error) {
      const line = errorCode(error) === 'limit' ? undefined : wrongLine(text);
      setTrouble(
        line ? (
          <>
            {p(SOURCE_TEXTS.badLine)} <bdi dir="ltr">{line}</bdi>
          </>
        ) : (
          p(SOURCE_TEXTS.tooMany)
        ),
      );
      return;
    }
    try {
      onBatch(readings);
      setText('');
    } catch {
      setTrouble(p(SOURCE_TEXTS.full));
    }
  };
  return (
    <Fold title={`${p(SEARCH_PANEL_TEXTS.import)} · 1–50`} className="batch">
      <form onSubmit={submit}>
        <textarea
          className="k-input"
          rows={6}
          dir="ltr"
          aria-label={p(SEARCH_PANEL_TEXTS.link)}
          placeholder={'https://…\nhttps://…'}
          value={text}
          onChange={({ target }) => setText(target.value)}
        />
        {trouble && <WrongAddress>{trouble}</WrongAddress>}
        <button type="submit" className="k-button quiet" disabled={!text.trim()}>
          {p(SEARCH_PANEL_TEXTS.save)}
        </button>
      </form>
    </Fold>
  );
}
