let isOpen = false;

/** Notes that the person goes on in another tab, which shows the same projects. */
export const noteOtherTab = (): void => {
  isOpen = true;
};

/** Whether a newer version of the project may have been saved in that tab. */
export const hasOtherTab = (): boolean => isOpen;
