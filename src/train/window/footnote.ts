const SCOPE =
  '拓题说明:选择知识点、题型和难度,每批生成4题;素材偏好与难度独立。手机版检索的是<b>打进安装包里的练习材料</b>,没有宿主,无法联网检索,素材不足时改用 AI 原创。来源标记:';

/** Without a desktop host there is no web search, so the footnote must not offer it. */
export function tellWithoutHost(): void {
  const scope = document.querySelector('.footnote .scope');
  if (scope) scope.innerHTML = SCOPE;
}
