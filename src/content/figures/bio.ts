/*
 * Holds the figures that the biology base is measured against, under the same names that outline
 * and texts in measure.ts give their results. The order of sections is not typed in here but
 * worked out by expectedSequences from the table of headings.
 */
import type { ExpectedFigures } from './compare';
import { expectedSequences } from './measure';

/**
 * Several rows add up to the 137 points, such as the id prefixes (27 + 30 + 26 + 26 + 28) and the
 * importance levels (3 + 29 + 57 + 48). Adding a point therefore changes them together.
 */
export const BIO: ExpectedFigures = {
  exact: {
    知识点: 137,
    关联: 202,
    跨板块的关联: 0,
    同章的关联: 145,
    板块: {
      'bio-cell': '第 1 分子与细胞 major #66bb6a',
      'bio-genetics': '第 2 遗传与进化 major #ab47bc',
      'bio-homeostasis': '第 3 稳态与调节 major #ff7043',
      'bio-eco': '第 4 生物与环境 major #26a69a',
      'bio-tech': '第 5 生物技术与工程 major #5c6bc0',
    },
    标识开头: {
      'bio-cell bio-c1-': 27,
      'bio-genetics bio-c2-': 30,
      'bio-homeostasis bio-x1-': 26,
      'bio-eco bio-x2-': 26,
      'bio-tech bio-x3-': 28,
    },
    重要度: { 2: 3, 3: 29, 4: 57, 5: 48 },
    核心度: { 2: 9, 3: 28, 4: 54, 5: 46 },
    册: { 必修1: 27, 必修2: 30, 选择性必修1: 26, 选择性必修2: 26, 选择性必修3: 28 },
    章: 25,
    不是章的标签: {},
    连通组: { 30: 1, 28: 1, 27: 1, 15: 1, 6: 1, 5: 1, 1: 26 },
    列表里的板块段数: 5,
    编注: 0,
    小节次序: expectedSequences('bio'),
    标题写法: { 独行: 137 },
    有引题: 0,
    有公式的知识点: 0,
  },
  about: {
    两度相等: 77,
    核心度较低: 37,
    关键词合计: 696,
    名称在关键词里: 11,
    关联数中位: 3,
    正文合计: 87000,
    正文中位: 636,
  },
  eachPoint: [
    {
      ids: /^/,
      ranges: {
        名称字数: [3, 17],
        关键词数: [4, 6],
        关联数: [0, 9],
        正文字数: [433, 797],
      },
    },
  ],
};
