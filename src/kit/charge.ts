/** The sign of an ion's charge comes last: Fe^3+/Fe^2+, SO4^2- 离子. The one in (x-1)^2+(y-2)^2 joins two terms. */
export const CHARGE =
  /[-+](?=\s*(?:$|[-+=→⇌/<&,，。;；:：、)）\]”\u3400-\u9fff]|[(（](?:aq|[\u3400-\u9fff]))|\s+\|)/;
