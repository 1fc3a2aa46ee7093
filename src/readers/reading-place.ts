/**
 * Stores the page that somebody reads. Who only looks something up goes on reading where they were: the page to which that
 * has led counts when they turn from it to another one.
 */
export interface ReadingPlace {
  /** A hit, a note or a source leads to the page that shows next. */
  lookUp(): void;
  show(page: number): void;
  /** The page on which somebody only looks something up. */
  found(): number | undefined;
}

export function createReadingPlace(store: (page: number) => void): ReadingPlace {
  let isLookingUp = false;
  let found: number | undefined;
  return {
    lookUp() {
      isLookingUp = true;
    },
    show(page) {
      if (isLookingUp) found = page;
      isLookingUp = false;
      if (page === found) return;
      found = undefined;
      store(page);
    },
    found: () => found,
  };
}
