export type ShowAddress = (address: string) => void;

/** Calls `show` with an address for the source. Returns a function that releases it. */
export type Lend = (source: string, show: ShowAddress) => () => void;

interface Loan {
  holders: Set<ShowAddress>;
  address?: string;
  end?: ReturnType<typeof setTimeout>;
}

/**
 * Creates object URLs on demand and shares them between all users of a source. `make` may return nothing for a source
 * that is no longer wanted when its turn comes.
 */
export function createLender(
  make: (source: string, isWanted: () => boolean) => Promise<Blob | undefined>,
  millisecondsKept = 0,
): Lend {
  const loans = new Map<string, Loan>();

  const end = (source: string, loan: Loan) => {
    if (loan.address) URL.revokeObjectURL(loan.address);
    if (loans.get(source) === loan) loans.delete(source);
  };

  const begin = (source: string): Loan => {
    const loan: Loan = { holders: new Set() };
    loans.set(source, loan);
    const isWanted = () => loan.holders.size > 0;
    make(source, isWanted).then(
      (file) => {
        if (!file || !isWanted()) return end(source, loan);
        loan.address = URL.createObjectURL(file);
        for (const show of loan.holders) show(loan.address);
      },
      // Uses the source itself, so that whatever shows the file gets an error event.
      () => {
        loan.address = source;
        for (const show of loan.holders) show(source);
      },
    );
    return loan;
  };

  return (source, show) => {
    const loan = loans.get(source) ?? begin(source);
    clearTimeout(loan.end);
    loan.holders.add(show);
    if (loan.address) show(loan.address);
    return () => {
      if (loan.holders.delete(show) && loan.holders.size === 0)
        loan.end = setTimeout(end, millisecondsKept, source, loan);
    };
  };
}
