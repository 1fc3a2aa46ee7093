import { download } from '../download';

// Stands where a desktop host is. All it does for the page is to save files.
window.__KORVO_DESKTOP__ = true;
window.KorvoDesktop = {
  async invoke(_command, { name, data }) {
    download(name, data);
    return true;
  },
};
