import { useState } from 'react';
import { isLineId } from '../../model/lines/line-ids';
import { readOrigin } from './reader/history-return';
import { PublishedLineReader } from './reader/published-line-reader';
import { useCollection } from './use-collection';
import { useNotifications } from './use-notifications';

/** The page of one line. Its address may name a block or a publication, and the page that led here. */
export function LinePage({ id }: { id: string }) {
  const collection = useCollection(id);
  const notifications = useNotifications(collection.auth === true);
  const [{ target, from }] = useState(() => {
    const parameters = new URLSearchParams(location.search);
    const idIn = (name: string) => {
      const value = parameters.get(name);
      return isLineId(value) ? value : undefined;
    };
    return {
      target: { id, blockId: idIn('block'), publicationId: idIn('publication') },
      from: readOrigin(parameters.get('from')),
    };
  });
  return (
    <main className="k" data-plane="atlas">
      <PublishedLineReader {...{ target, from, collection, notifications }} />
    </main>
  );
}
