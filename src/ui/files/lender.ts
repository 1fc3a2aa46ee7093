export type ShowAddress = (address: string) => void;

/** Calls back with the address of what was asked for; the returned function gives it back. */
export type Lend = (source: string, show: ShowAddress) => () => void;

interface Loan {
  holders: Set<ShowAddress>;
  address?: string;
  end?: ReturnType<typeof setTimeout>;
}

/**
 * Lends object URLs of files that are made on demand: one for everybody who shows the same source. `make` may give
 * nothing for what isn't wanted any more when its turn comes.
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
      // Whatever shows the file reports that it can't, as for an address that leads nowhere.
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
