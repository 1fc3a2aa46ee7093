export type ShowAddress = (address: string) => void;

/** Calls `show` with an address for the source. Returns a function that releases it. */
type ShowUrl = (source: string, show: ShowAddress) => () => void;

interface SharedUrl {
  users: Set<ShowAddress>;
  address?: string;
  end?: ReturnType<typeof setTimeout>;
}

/**
 * Creates object URLs on demand and shares them between all users of a source. `make` may return nothing for a source
 * that is no longer wanted when its turn comes.
 */
export function createSharedUrls(
  make: (source: string, isWanted: () => boolean) => Promise<Blob | undefined>,
  millisecondsKept = 0,
): ShowUrl {
  const sharedUrls = new Map<string, SharedUrl>();

  const end = (source: string, shared: SharedUrl) => {
    if (shared.address) URL.revokeObjectURL(shared.address);
    if (sharedUrls.get(source) === shared) sharedUrls.delete(source);
  };

  const begin = (source: string): SharedUrl => {
    const shared: SharedUrl = { users: new Set() };
    sharedUrls.set(source, shared);
    const isWanted = () => shared.users.size > 0;
    make(source, isWanted).then(
      (file) => {
        if (!file || !isWanted()) return end(source, shared);
        shared.address = URL.createObjectURL(file);
        for (const show of shared.users) show(shared.address);
      },
      // Uses the source itself, so that whatever shows the file gets an error event.
      () => {
        shared.address = source;
        for (const show of shared.users) show(source);
      },
    );
    return shared;
  };

  return (source, show) => {
    const shared = sharedUrls.get(source) ?? begin(source);
    clearTimeout(shared.end);
    shared.users.add(show);
    if (shared.address) show(shared.address);
    return () => {
      if (shared.users.delete(show) && shared.users.size === 0)
        shared.end = setTimeout(end, millisecondsKept, source, shared);
    };
  };
}
