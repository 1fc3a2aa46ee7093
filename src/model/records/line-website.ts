/** A one-page web site of placed sections. Positions are percent of the page's width and height. */
export interface LineWebsite {
  /** Height of the page in screens. */
  screens: number;
  background: string;
  sections: readonly LineWebsiteSection[];
}

export interface LineWebsiteSection {
  id: string;
  kind: 'text' | 'image' | 'link';
  title: string;
  body: string;
  url?: string;
  x: number;
  y: number;
  width: number;
}
