/** The window's title on the pages of the public site. */
export const PageTitle = ({ name }: { name: string }) => <title>{`${name} · Korvo Mirel`}</title>;
