import { openBrowser } from './openBrowser'

/** The first start unpacks the browser. Tests that start side by side would run one that is half there. */
void openBrowser().then(browser => browser.close())
